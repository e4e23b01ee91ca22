// The offline cache keeps the app's own files. Data, pictures and uploads pass it by: they need not wait until it has
// filled, and a lost connection shows as what it is.
const APP_FILES = ['document', 'script', 'worker', 'style', 'font', 'manifest'];

// On this machine's own address ngsw-worker.js answers nothing until it has the whole app. So there the first cache fills
// before it takes over the open pages: it begins at this message. Elsewhere it answers meanwhile, and over a slow line
// it may need longer than the minute that Firefox gives a worker to install.
self.addEventListener('install', (event) => {
  if (self.registration.active || !/^(localhost|127\.[\d.]+|\[::1\])$/.test(self.location.hostname)) return;
  const filling = new Promise((waitUntil) => {
    self.dispatchEvent(Object.assign(new Event('message'), { data: { action: 'INITIALIZE' }, waitUntil }));
  });
  event.waitUntil(filling);
});

self.addEventListener('fetch', (event) => {
  const { destination, url } = event.request;
  const { origin, pathname } = new URL(url);
  const isAppFile = APP_FILES.includes(destination) || pathname.startsWith('/assets/');
  if (!isAppFile || origin !== self.location.origin) event.stopImmediatePropagation();
});

importScripts('./ngsw-worker.js');
