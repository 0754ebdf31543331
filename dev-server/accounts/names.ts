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

/** Whether people would take these names, read one after the other, for those of our own team. */
export const soundsLikeUs = (...names: string[]): boolean => atAGlance(names.join('')).includes(OUR_NAME);

export function needOwnName(...names: string[]): void {
  if (soundsLikeUs(...names)) {
    refuse(400, 'Names with "Velostra" are kept for our own team. Enter your own name.');
  }
}
