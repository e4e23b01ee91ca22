// Makes the video that all played games of the demo share, a clock over a court: node tools/demo-video.mjs
// A picture a second and few key frames keep it below a megabyte, and its clips still begin at their exact second.
import { writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { chromium } from 'playwright-core';
import { findBrowser } from './browser.mjs';

/** Both halves and the break between them. */
const SECONDS = 4260;
const ADDRESS = 'http://localhost/';

const browser = await chromium.launch({ executablePath: findBrowser() });
const page = await browser.newPage();
await page.route(ADDRESS, (route) => route.fulfill({ contentType: 'text/html', body: '<!doctype html>' }));
await page.goto(ADDRESS); // only a safe page may encode
await page.addScriptTag({
  path: fileURLToPath(new URL('../node_modules/mediabunny/dist/bundles/mediabunny.cjs', import.meta.url)),
});
const base64 = await page.evaluate(async (seconds) => {
  const { BufferTarget, CanvasSource, Mp4OutputFormat, Output } = globalThis.Mediabunny;
  const canvas = Object.assign(document.createElement('canvas'), { width: 320, height: 180 });
  const context = canvas.getContext('2d');

  const draw = (second) => {
    context.fillStyle = '#7eaad6';
    context.fillRect(0, 0, 320, 180);
    context.fillStyle = '#427dc1';
    context.beginPath();
    context.arc(0, 90, 62, -Math.PI / 2, Math.PI / 2);
    context.arc(320, 90, 62, Math.PI / 2, -Math.PI / 2);
    context.fill();
    context.strokeStyle = '#ffffff';
    context.lineWidth = 2;
    context.strokeRect(160, -2, 0, 184);
    context.fillStyle = '#0e375f';
    context.fillRect(90, 62, 140, 56);
    context.fillStyle = '#ffffff';
    context.font = 'bold 40px sans-serif';
    context.textAlign = 'center';
    context.textBaseline = 'middle';
    const time = [second / 60, second % 60].map((part) => String(Math.floor(part)).padStart(2, '0'));
    context.fillText(time.join(':'), 160, 92);
    // The ball goes round once a minute.
    const angle = (second % 60) * (Math.PI / 30);
    context.fillStyle = '#ecb22e';
    context.beginPath();
    context.arc(160 + 130 * Math.cos(angle), 90 + 70 * Math.sin(angle), 6, 0, 2 * Math.PI);
    context.fill();
  };

  const output = new Output({ format: new Mp4OutputFormat({ fastStart: 'in-memory' }), target: new BufferTarget() });
  const source = new CanvasSource(canvas, { codec: 'vp9', bitrate: 12_000, keyFrameInterval: 30 });
  output.addVideoTrack(source);
  await output.start();
  for (let second = 0; second < seconds; second++) {
    draw(second);
    await source.add(second, 1);
  }
  await output.finalize();
  const bytes = new Uint8Array(output.target.buffer);
  let text = '';
  for (let start = 0; start < bytes.length; start += 8192)
    text += String.fromCharCode(...bytes.subarray(start, start + 8192));
  return btoa(text);
}, SECONDS);
await browser.close();
writeFileSync(new URL('../local-backend/demo-game.mp4', import.meta.url), Buffer.from(base64, 'base64'));
