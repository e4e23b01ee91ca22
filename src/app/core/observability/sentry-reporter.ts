import {
  browserTracingIntegration,
  captureException,
  captureMessage,
  createUrlRouteProvider,
  init,
  makeFetchTransport,
  setTag,
} from '@sentry/browser';
import type { Environment } from '../../../environments/environment.type';
import { cutSecrets, routePattern } from './address-secrets';
import type { ErrorReporter } from './error-reporting.service';

export function startReporter({ errorReportingUrl, name, apiPath }: Environment): ErrorReporter {
  init({
    dsn: errorReportingUrl,
    environment: name,
    integrations: [browserTracingIntegration()],
    routeProvider: createUrlRouteProvider((url) => routePattern(url.pathname)),
    tracePropagationTargets: ['localhost', apiPath || location.origin],
    tracesSampleRate: 1,
    dataCollection: { userInfo: false, cookies: false, httpBodies: [], urlQueryParams: false },
    // The last gate before the network: whatever collected an address, its secrets end here.
    transport: (options) => makeFetchTransport(options, sendWithoutSecrets),
  });
  return { setTag, captureMessage, captureError: captureException };
}

const sendWithoutSecrets: typeof fetch = (address, request) =>
  fetch(address, { ...request, body: cutSecrets(String(request?.body)) });
