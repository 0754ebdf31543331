import { refuse } from '../kit/refusals';

const OUR_NAME = 'velostra';

/** "Vélo  5tra" and "VeIostra" look the same at a glance. */
const atAGlance = (name: string) =>
  name
    .normalize('NFKD')
    .toLowerCase()
    .replace(/[1i|]/g, 'l')
    .replace(/0/g, 'o')
    .replace(/[5$]/g, 's')
    .replace(/[^a-z]/g, '');

/** Cyrillic and Greek have letters that nobody can tell from Latin ones. */
const mixesAlphabets = (word: string) =>
  /\p{Script=Latin}/u.test(word) && /[\p{Script=Cyrillic}\p{Script=Greek}]/u.test(word);

/** Why nobody may go by these names, read one after the other; null when they may. */
export function faultOfNames(...names: string[]): string | null {
  if (atAGlance(names.join('')).includes(OUR_NAME)) {
    return 'Names with "Velostra" are kept for our own team. Enter your own name.';
  }
  const words = names.join(' ').split(/\s+/);
  return words.some(mixesAlphabets) ? 'Write each name in the letters of one alphabet.' : null;
}

export function needOwnName(...names: string[]): void {
  const fault = faultOfNames(...names);
  if (fault) refuse(400, fault);
}
