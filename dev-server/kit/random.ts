// Tests look up a global anew at each use, which takes its time.
const { floor, imul } = Math;

export type Random = ReturnType<typeof createSeededRandom>;

/** Choices that look random and are the same at each start. */
export function createSeededRandom(seed: number) {
  let state = imul(seed + 1, 0x9e3779b1);
  const next = () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
  const whole = (from: number, to: number) => from + floor(next() * (to - from + 1));
  const letters = (alphabet: string, length: number) =>
    Array.from({ length }, () => alphabet[whole(0, alphabet.length - 1)]).join('');
  return {
    whole,
    letters,
    chance: (share: number) => next() < share,
    pick: <T>(choices: readonly T[]): T => choices[whole(0, choices.length - 1)] as T,
    shuffled: <T>(choices: readonly T[]): T[] =>
      choices
        .map((choice) => ({ choice, place: next() }))
        .sort((a, b) => a.place - b.place)
        .map(({ choice }) => choice),
    /** Some of the choices, in their order. */
    some<T>(choices: readonly T[], count: number): T[] {
      const left = choices.map((_, index) => index);
      while (left.length > count) left.splice(whole(0, left.length - 1), 1);
      return left.map((index) => choices[index] as T);
    },
    id(): string {
      const hex = letters('0123456789abcdef', 30);
      return `${hex.slice(0, 8)}-${hex.slice(8, 12)}-4${hex.slice(12, 15)}-a${hex.slice(15, 18)}-${hex.slice(18, 30)}`;
    },
  };
}
