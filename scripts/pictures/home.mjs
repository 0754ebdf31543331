// Takes the pictures of Home's vehicle cards: node scripts/pictures/home.mjs
//   SAMPLES  exposures for each picture (more: softer shadows)
import { writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { openStudio } from './serve.mjs';

/**
 * Worked out from the script's own place, so the working directory does not matter.
 */
const file = join(dirname(fileURLToPath(import.meta.url)), '../../assets/images/homeMarketplaceImages.ts');
const samples = Number(process.env.SAMPLES ?? 24);

const upright = { width: 360, height: 480, fill: 0.9, level: 0.5 };
const wide = { width: 540, height: 304, fill: 0.8, level: 0.54 };
const tint = ['#5d6b83', '#b3becd', '#8f9bae'];

/**
 * Each entry holds the body, its look and the frame. The key becomes the property name in the
 * written module, so renaming one changes what importers must use.
 */
const pictures = {
  hatchback: ['hatchback', { paint: '#9c1218', metallic: 0.25, wheel: 'fiveTwin' }, upright],
  family: [
    'suv',
    { paint: '#1d4a86', metallic: 0.5, wheel: 'ten', long: 1.06, tall: 1.05 },
    { ...upright, width: 420, height: 560 },
  ],
  electric: [
    'hatchback',
    { paint: '#cdd0d1', metallic: 0, wheel: 'turbine', face: 'swept', tailLamps: 'bar', tall: 1.04 },
    { ...upright, width: 420, height: 560, charger: true },
  ],
  coupe: ['coupe', { paint: '#b9521a', metallic: 0.35, wheel: 'fiveTwin', alloy: '#4a4d51' }, wide],
  convertible: ['convertible', { paint: '#7fa3bd', metallic: 0.35, wheel: 'ten', seat: '#8a6a4c' }, wide],
  mpv: ['mpv', { paint: '#6d5540', metallic: 0.55, wheel: 'seven' }, wide],
  pickup: ['pickup', { paint: '#2e3237', metallic: 0.5, wheel: 'five' }, wide],
  saloon: ['saloon', { paint: '#b4b8bc', metallic: 0.6, wheel: 'ten' }, wide],
  suv: ['suv', { paint: '#cdd0d1', metallic: 0, wheel: 'fiveTwin', mirror: 'gloss' }, wide],
  estate: ['estate', { paint: '#1d3d2e', metallic: 0.45, wheel: 'seven', face: 'hexagon' }, wide],
};

const lines = [
  '// biome-ignore-all format: written by scripts/pictures/home.mjs',
  'export const homeMarketplaceImages = {',
];
const { browser, page } = await openStudio(900, 600);
// The browser is closed even when a picture fails. The error then goes on and ends the script
// before the write, so the existing image file stays whole.
try {
  for (const [key, [body, look, frame]] of Object.entries(pictures)) {
    // `evaluate` carries its values into the page as data, so both arguments travel in one array
    // and are spread there. The build is awaited because the portrait shows what was built last.
    await page.evaluate((all) => window.studio.build(...all), [body, { ...look, plate: 'VE26 TRA' }]);
    // The frame is spread last, so it can override the shared options.
    const options = { place: 'hall', samples, tint, ...frame };
    const webp = await page.evaluate((all) => window.studio.portrait('front', all), options);
    lines.push(`  ${key}: 'data:image/webp;base64,${webp}',`);
    // Four base64 characters hold three bytes, so the length times 3 / 4096 is the size in KB:
    // 40960 characters make 30.
    console.log(key, Math.round((webp.length * 3) / 4096), 'KB');
  }
} finally {
  await browser.close();
}
await writeFile(file, `${lines.join('\n')}\n} as const;\n`);
