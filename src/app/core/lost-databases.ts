/**
 * WebKit may end the process behind its databases, for instance while a tablet sleeps. The page's own `indexedDB` then
 * fails until the page is loaded anew, which would break off a running game. That of a new frame works until the next loss.
 * Each database gets a frame of its own then, and takes it along.
 */
export function reviveLostDatabases(): void {
  if (!('IDBFactory' in globalThis)) return; // the app starts without databases, too
  const { open } = IDBFactory.prototype;
  let isLost = false;
  IDBFactory.prototype.open = function (...database) {
    const frame = isLost ? addFrame() : undefined;
    const request = frame ? frame.contentWindow!.indexedDB.open(...database) : open.apply(this, database);
    const onLoss = () => {
      isLost = true;
      setTimeout(() => frame?.remove()); // the others hear of it first
    };
    request.addEventListener('error', onLoss);
    // Not told of a database that the app closes itself.
    request.addEventListener('success', () => request.result.addEventListener('close', onLoss));
    return request;
  };
}

function addFrame(): HTMLIFrameElement {
  const frame = document.createElement('iframe');
  frame.hidden = true;
  document.body.append(frame);
  return frame;
}
