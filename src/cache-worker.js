// The offline cache keeps the app's own files. Data, pictures and uploads pass it by: they need not wait until it has
// filled, and a lost connection shows as what it is.
const APP_FILES = ['document', 'script', 'worker', 'style', 'font', 'manifest'];

self.addEventListener('fetch', (event) => {
  const { destination, url } = event.request;
  const { origin, pathname } = new URL(url);
  const isAppFile = APP_FILES.includes(destination) || pathname.startsWith('/assets/');
  if (!isAppFile || origin !== self.location.origin) event.stopImmediatePropagation();
});

importScripts('./ngsw-worker.js');
