// Makes the light forms of the fonts, with the signs of European languages alone: node scripts/makeFonts.mjs
// Needs the font tools once: python3 -m pip install fonttools
import { execFileSync } from 'node:child_process';
import { mkdirSync, statSync } from 'node:fs';
import { createRequire } from 'node:module';
import { dirname, join } from 'node:path';
import { root } from './lib/processes.mjs';

const fonts = {
  inter: ['Inter', ['400Regular', '500Medium', '600SemiBold', '700Bold', '900Black']],
  poppins: ['Poppins', ['600SemiBold', '700Bold', '800ExtraBold', '900Black']],
  'jetbrains-mono': ['JetBrainsMono', ['400Regular', '700Bold', '800ExtraBold']],
};

/** Latin with its accents, then dashes, quotes, bullets, currencies, arrows and signs of arithmetic. */
const signs = [
  '20-7E,A0-17F,192,218-21B,2C6-2DD,1E80-1E85,1E9E,1EF2-1EF3',
  '2010-2026,2030,2032-2033,2039-203A,2044,2070-208E,20A0-20BF,2116,2122',
  '2190-2193,2212,2215,221E,2248,2260,2264-2265,25CB,25CF,2605,2713',
].join();

const resolve = createRequire(import.meta.url).resolve;
const target = join(root, 'assets/fonts');
mkdirSync(target, { recursive: true });
for (const [family, [name, weights]] of Object.entries(fonts)) {
  const folder = dirname(resolve(`@expo-google-fonts/${family}/package.json`));
  for (const weight of weights) {
    const file = `${name}_${weight}.ttf`;
    const output = join(target, file);
    execFileSync('pyftsubset', [
      join(folder, weight, file),
      `--unicodes=${signs}`,
      `--output-file=${output}`,
      // Their licence goes with them.
      '--name-IDs+=13,14',
      // Programmers' arrows, which prices have no use for.
      ...(family === 'jetbrains-mono' ? ['--layout-features-=calt'] : []),
    ]);
    console.log(`${file}  ${Math.round(statSync(output).size / 1024)} KB`);
  }
}
