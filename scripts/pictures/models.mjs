// Writes body types as GLB models whose nodes are named after body zones:
//   node scripts/pictures/models.mjs <folder> hatchback suv van
import { mkdir, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { openStudio } from './serve.mjs';

const [folder, ...bodies] = process.argv.slice(2);
await mkdir(folder, { recursive: true });
const { browser, page } = await openStudio();
try {
  for (const body of bodies) {
    const model = await page.evaluate((name) => window.studio.model(name), body);
    await writeFile(join(folder, `${body}.glb`), Buffer.from(model, 'base64'));
    console.log(body, Math.round((model.length * 3) / 4 / 1024), 'KB');
  }
} finally {
  await browser.close();
}
