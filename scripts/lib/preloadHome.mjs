import { readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';

/** What Home reads once its first words stand, in that order. */
const parts = ['HeroScene', 'HomeSections'];

/** Has the page of a browser build ask for Home's further files at once, instead of when the script comes to them. */
export async function preloadHome(folder) {
  const file = join(folder, 'index.html');
  const page = await readFile(file, 'utf8');
  const [entry] = page.match(/[^"]+\/index-[^"]+\.js/) ?? [];
  const script = await readFile(join(folder, entry), 'utf8');
  const files = parts.flatMap((part) => {
    const [list] = script.match(new RegExp(`\\["[^\\]]*/${part}-[^\\]]*\\]`)) ?? [];
    if (!list) throw new Error(`The build has no file for ${part}`);
    return JSON.parse(list);
  });
  const links = [...new Set(files)].map(
    (address) => `<link rel="preload" as="script" fetchpriority="low" href="${address}">`,
  );
  await writeFile(file, page.replace('</head>', `${links.join('')}</head>`));
}
