// Takes the sample pictures: node scripts/pictures/make.mjs [key ...]
//   SAMPLES  exposures for each picture (more: softer shadows)   VIEWS  only these views
import { mkdir, readdir, stat, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { openStudio } from './serve.mjs';
import { vehicles } from './vehicles.mjs';

const folder = join(dirname(fileURLToPath(import.meta.url)), '../../dev-server/pictures');
const samples = Number(process.env.SAMPLES ?? 28);
/**
 * Stays undefined when VIEWS is not set, and then no view is skipped.
 */
const only = process.env.VIEWS?.split(',');
const wanted = process.argv.slice(2);

/** Adverts show some of these. */
const viewsOf = ({ detail, cabin }) => [
  'front',
  'side',
  'rear',
  'nose',
  detail,
  ...(cabin ? ['cabin', 'seats'] : []),
];

/** The rest of what a car on Retail needs. */
const moreViewsOf = ({ isCar, detail }) =>
  isCar ? ['offside', 'quarter', detail === 'lamp' ? 'wheel' : 'lamp'] : [];

/** For whoever tries the selling form. Adverts leave them out, as each vehicle has other marks. */
const markViewsOf = ({ worn }) => (worn ? ['scratch', 'dent', 'chips', 'kerbed'] : []);
/**
 * The place in this list, counted from 1, is the number in the file name, so a new view in the
 * middle renumbers the pictures after it. Marks come last, so a vehicle without them keeps the
 * same numbers for the rest.
 */
const allViewsOf = (one) => [...viewsOf(one), ...moreViewsOf(one), ...markViewsOf(one)];

/** No two photographers stand in the same spot. */
const stance = (i, place) => ({
  flip: i % 3 === 1,
  swing: [0, -6, 5, 3, -3][i % 5],
  spot: place === 'forecourt' || place === 'hedge' ? [0, ((i % 3) - 1) * 2.7] : [((i * 3) % 7) - 3, 0],
});

await mkdir(folder, { recursive: true });
const { browser, page } = await openStudio();
try {
  // Sorts a copy, because the order of `vehicles` itself decides each stance and the order of
  // index.json.
  const order = [...vehicles].sort((a, b) => a.place.localeCompare(b.place));
  for (const one of order) {
    if (wanted.length && !wanted.includes(one.key)) continue;
    const started = Date.now();
    // The page keeps this vehicle as its current one, and the picture calls below photograph it.
    await page.evaluate(([body, look]) => window.studio.build(body, look), [one.bodyType, one.look]);
    for (const [i, view] of allViewsOf(one).entries()) {
      if (only && !only.includes(view)) continue;
      // The index comes from `vehicles`, not from the sorted order, so a vehicle stands the same
      // way whichever keys are asked for. Index 4 gives flip true, swing -3 and spot [2, 0], or
      // [0, 0] on a forecourt.
      const options = { place: one.place, samples, ...stance(vehicles.indexOf(one), one.place) };
      const picture = await page.evaluate((all) => window.studio.picture(...all), [view, options]);
      await writeFile(join(folder, `${one.key}-${i + 1}.jpg`), Buffer.from(picture, 'base64'));
    }
    console.log(one.key, Math.round((Date.now() - started) / 1000), 's');
  }
} finally {
  await browser.close();
}

/**
 * Read from the disk after the run, so pictures of earlier runs stay in the index when only some
 * keys or views were taken.
 */
const present = new Set(await readdir(folder));
const index = vehicles
  .map((one) => {
    const shown = [...viewsOf(one), ...moreViewsOf(one)];
    // Must number the views just as the loop above does. Marks are left out, so their files never
    // reach the index.
    const taken = shown.map((_, i) => `${one.key}-${i + 1}.jpg`);
    const usual = viewsOf(one).length;
    const { key, bodyType, colour } = one;
    return {
      ...{ key, bodyType, colour },
      files: taken.slice(0, usual).filter((file) => present.has(file)),
      more: taken.slice(usual).filter((file) => present.has(file)),
    };
  })
  .filter(({ files }) => files.length);
await writeFile(join(folder, 'index.json'), `${JSON.stringify(index, null, 2)}\n`);
const sizes = await Promise.all(
  index.flatMap(({ files, more }) => [...files, ...more].map((file) => stat(join(folder, file)))),
);
console.log(
  sizes.length,
  'pictures,',
  (sizes.reduce((sum, { size }) => sum + size, 0) / 1e6).toFixed(1),
  'MB',
);
