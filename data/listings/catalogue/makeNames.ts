/**
 * Brings spelling variants of a make to one name, so that two makes can be compared whatever their
 * variant or case.
 */
const spellings: [RegExp, string][] = [
  [/^mercedes([- ]?benz)?$/i, 'Mercedes-Benz'],
  [/^dodge([- ]?usa| ?\(usa\))?$/i, 'Dodge'],
  [/^citro[eë]n$/i, 'Citroën'],
  [/^[sš]koda$/i, 'Skoda'],
];

export function canonicalMake(make: string): string {
  const name = make.trim();
  return spellings.find(([pattern]) => pattern.test(name))?.[1] ?? name;
}

/**
 * Lower-casing matters for makes without a pattern, which canonicalMake only trims.
 */
export const sameMake = (a: string, b: string): boolean =>
  canonicalMake(a).toLowerCase() === canonicalMake(b).toLowerCase();
