// Takes the pictures of the website's guide to body types: node scripts/pictures/website.mjs [body ...]
//   SAMPLES  exposures for each picture (more: softer shadows)
import { writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { openStudio } from './serve.mjs';

/**
 * Found from the script's own location, so the working directory doesn't matter.
 */
const folder = join(dirname(fileURLToPath(import.meta.url)), '../../dev-server/pictures');
const samples = Number(process.env.SAMPLES ?? 16);
const words = process.argv.slice(2);

const looks = {
  hatchback: { paint: '#9c1218', metallic: 0.25, wheel: 'fiveTwin' },
  suv: { paint: '#1d4a86', metallic: 0.5, wheel: 'ten' },
  estate: { paint: '#1d3d2e', metallic: 0.45, wheel: 'seven', face: 'hexagon' },
  saloon: { paint: '#6f767d', metallic: 0.6, wheel: 'ten' },
  coupe: { paint: '#b9521a', metallic: 0.35, wheel: 'fiveTwin', alloy: '#4a4d51' },
  convertible: { paint: '#5f8aa8', metallic: 0.35, wheel: 'ten', seat: '#8a6a4c' },
  mpv: { paint: '#6d5540', metallic: 0.55, wheel: 'seven' },
  pickup: { paint: '#2e3237', metallic: 0.5, wheel: 'five' },
};
const frame = { width: 336, height: 288, fill: 0.94, level: 0.5, tint: ['#ffffff', '#ffffff', '#ffffff'] };

/**
 * One page serves all the bodies, and finally closes the browser even when a picture fails.
 */
const { browser, page } = await openStudio(900, 600);
try {
  for (const [body, look] of Object.entries(looks)) {
    // Without words all bodies are taken; a word that matches none is passed over silently.
    if (words.length && !words.includes(body)) continue;
    // evaluate hands its argument to the page as data, so body and look travel in one array and
    // are spread there. The vehicle must be built before its portrait is taken.
    await page.evaluate((all) => window.studio.build(...all), [body, { ...look, plate: 'VE26 TRA' }]);
    const options = { place: 'hall', samples, ...frame };
    const webp = await page.evaluate((all) => window.studio.portrait('front', all), options);
    await writeFile(join(folder, `body-${body}.webp`), Buffer.from(webp, 'base64'));
    // Four base64 characters carry three bytes: 40960 characters make 30 KB.
    console.log(body, Math.round((webp.length * 3) / 4096), 'KB');
  }
} finally {
  await browser.close();
}
