// Takes the pictures for the marketplace's guides: node scripts/pictures/blog.mjs [word in the name ...]
//   SAMPLES  exposures for each picture (more: softer shadows)
import { writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { openStudio } from './serve.mjs';

/**
 * Found from the place of this script, so the pictures land in the same folder whatever directory
 * the command is run from.
 */
const folder = join(dirname(fileURLToPath(import.meta.url)), '../../dev-server/pictures');
const samples = Number(process.env.SAMPLES ?? 28);
const words = process.argv.slice(2);

const red = { paint: '#9c1218', metallic: 0.25, wheel: 'fiveTwin' };
/**
 * The scenes spread these looks and add to them, as the electric car does with its charger, so a
 * change here shows in each picture that uses the colour.
 */
const white = { paint: '#cdd0d1', metallic: 0, wheel: 'turbine', face: 'swept', tailLamps: 'bar' };
const blue = { paint: '#1d4a86', metallic: 0.5, wheel: 'ten' };
const silver = { paint: '#b4b8bc', metallic: 0.6, wheel: 'seven' };
const green = { paint: '#1d3d2e', metallic: 0.45, wheel: 'ten', face: 'hexagon' };
const teal = { paint: '#2f6f6b', metallic: 0, wheel: 'steel', finish: 'steel', upperPaint: '#d9d6cc' };

/** Who stands where: body, look, [x, z], turn in degrees; then the camera's place, aim and angle. */
const scenes = {
  'blog-line-up': {
    place: 'forecourt',
    cast: [
      ['hatchback', red, [0, 2.7], 0],
      ['suv', white, [0, 0], 0],
      ['saloon', blue, [0, -2.7], 0],
      ['mpv', silver, [0, -5.4], 0],
      ['estate', green, [0, -8.1], 0],
    ],
    camera: [[-6.6, 1.75, 6.6], [-0.4, 0.55, -0.9], 34],
  },
  'blog-electric': {
    place: 'drive',
    cast: [['hatchback', { ...white, charger: true }, [0, 0], 0]],
    camera: [[3.9, 1.5, 5.4], [0.75, 0.68, 0], 34],
  },
  'blog-camping': {
    place: 'hedge',
    cast: [
      ['campervan', { ...teal, camper: true, raised: true }, [-2.2, 0.6], 0],
      ['caravan', { paint: '#d5d8d9', metallic: 0, upperPaint: '#2d5f8f', wheel: 'five' }, [5.4, -0.9], 6],
    ],
    camera: [[-6.8, 1.7, 8.6], [0.75, 1.05, -0.4], 34],
  },
  'blog-changing-cars': {
    place: 'drive',
    cast: [
      ['suv', { ...blue, long: 1.04 }, [-2.7, -0.2], 146],
      ['hatchback', { ...red, long: 0.94, face: 'friendly' }, [2.6, 0.4], 32],
    ],
    camera: [[0.3, 1.5, 11], [0, 0.72, 0], 26],
  },
  'blog-documents': {
    place: 'hall',
    cast: [['desk', {}, [0, 0], 0]],
    camera: [[0.2, 3, 2.2], [-0.1, 0, 0.16], 36],
  },
};

const { browser, page } = await openStudio(1200, 630);
try {
  for (const [name, scene] of Object.entries(scenes)) {
    // Without words every scene is taken. Otherwise one matching word is enough: "electric" takes
    // blog-electric alone, while "blog" takes them all.
    if (words.length && !words.some((word) => name.includes(word))) continue;
    // The function runs inside the page and can't see this script's variables, so all it needs
    // goes in as one argument. The scene is spread last, so a samples value of its own would win
    // over the general one.
    const jpeg = await page.evaluate((all) => window.studio.scene(all), { samples, ...scene });
    await writeFile(join(folder, `${name}.jpg`), Buffer.from(jpeg, 'base64'));
    // Four base64 characters hold three bytes, so length * 3 / 4 / 1024 gives the size: 400,000
    // characters are about 293 KB.
    console.log(name, Math.round((jpeg.length * 3) / 4096), 'KB');
  }
} finally {
  // Closes the browser even when a scene fails, so that it isn't left running.
  await browser.close();
}
