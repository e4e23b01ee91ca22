/*
 * Sets up the Sentry browser SDK and returns its functions as an `ErrorReporter`. Names of page
 * traces and events are reduced to routes first; the transport then cuts secrets out of the
 * serialized body as a whole.
 */
import {
  browserTracingIntegration,
  captureException,
  captureMessage,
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
    // Only these traces begin with the page's path as their name.
    traceLifecycle: 'static',
    integrations: [
      browserTracingIntegration({ beforeStartSpan: (span) => ({ ...span, name: routePattern(span.name) }) }),
    ],
    // Makes errors of `/account/5/game` and `/account/6/game` share the name `/account/:id/game`.
    // An event without a transaction gets the page's current path.
    beforeSend: (event) => ({ ...event, transaction: routePattern(event.transaction ?? location.pathname) }),
    tracePropagationTargets: ['localhost', apiPath || location.origin],
    tracesSampleRate: 1,
    dataCollection: { userInfo: false, cookies: false, httpBodies: [], urlQueryParams: false },
    // The last gate before the network: whatever collected an address, its secrets end here.
    transport: (options) => makeFetchTransport(options, sendWithoutSecrets),
  });
  return { setTag, captureMessage, captureError: captureException };
}

/**
 * Being a `const`, it exists only once the module has run, so `startReporter` must not be called
 * while the module loads.
 */
const sendWithoutSecrets: typeof fetch = (address, request) =>
  fetch(address, { ...request, body: cutSecrets(String(request?.body)) });
