import { ToldFailure } from './report-view';

/** The overlay of a report that ends there. One that stayed open would keep later ones from opening. */
export const createFailingOverlay = async () => ({
  present: () => Promise.reject(new ToldFailure()),
  dismiss: async () => undefined,
});
