import type { CoreService } from '../../core/core.service';

/** Reports are large, so they load when somebody asks for one. */
export async function openRunningGamePdf(core: CoreService): Promise<void> {
  const { generateRunningGamePdf } = await import('../../reports/running-game-pdf');
  await generateRunningGamePdf(core, core.loadingCtrl, core.modalCtrl);
}
