import { readdir, readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';

const megabytes = (sizes: number[]) =>
  `${(sizes.reduce((total, size) => total + size, 0) / 1e6).toFixed(2)} MB`;

/** Returns the size of a build's scripts, such as "4.21 MB, 1.13 MB compressed". */
export async function describeBundleSize(folder: string, platform: string): Promise<string> {
  const scripts = join(folder, '_expo/static/js', platform);
  const names = (await readdir(scripts)).filter((name) => /\.(js|hbc)$/.test(name));
  const contents = await Promise.all(names.map((name) => readFile(join(scripts, name))));
  const compressed = contents.map((content) => gzipSync(content).length);
  return `${megabytes(contents.map(({ length }) => length))}, ${megabytes(compressed)} compressed`;
}
