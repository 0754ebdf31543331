// Makes small versions of the fonts, with only Latin letters and common signs: npx tsx scripts/makeFonts.mts
// Install the font tools first: python3 -m pip install fonttools
import { execFileSync } from 'node:child_process';
import { mkdirSync, statSync } from 'node:fs';
import { join } from 'node:path';

const fonts: Record<string, [name: string, weights: string[]]> = {
  inter: ['Inter', ['400Regular', '500Medium', '600SemiBold', '700Bold', '900Black']],
  poppins: ['Poppins', ['600SemiBold', '700Bold', '800ExtraBold', '900Black']],
  'jetbrains-mono': ['JetBrainsMono', ['400Regular', '700Bold', '800ExtraBold']],
};

/** ASCII and accented Latin letters, then punctuation, currencies, arrows and other signs. */
const signs = [
  '20-7E,A0-17F,192,218-21B,2C6-2DD,1E80-1E85,1E9E,1EF2-1EF3',
  '2010-2026,2030,2032-2033,2039-203A,2044,2070-208E,20A0-20BF,2116,2122',
  '2190-2193,2212,2215,221E,2248,2260,2264-2265,25CB,25CF,2605,2713',
].join();

const target = 'assets/fonts';
mkdirSync(target, { recursive: true });
for (const [family, [name, weights]] of Object.entries(fonts)) {
  const folder = `node_modules/@expo-google-fonts/${family}`;
  for (const weight of weights) {
    const file = `${name}_${weight}.ttf`;
    const output = join(target, file);
    execFileSync('pyftsubset', [
      join(folder, weight, file),
      `--unicodes=${signs}`,
      `--output-file=${output}`,
      // Keeps the licence in the font.
      '--name-IDs+=13,14',
      // Removes the ligatures for program code.
      ...(family === 'jetbrains-mono' ? ['--layout-features-=calt'] : []),
    ]);
    console.log(`${file}  ${Math.round(statSync(output).size / 1024)} KB`);
  }
}
