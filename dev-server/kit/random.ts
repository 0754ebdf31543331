// Looking up a global such as `Math` is slow in Jest.
const { floor, imul } = Math;

export type Random = ReturnType<typeof createSeededRandom>;

/**
 * The same seed gives the same results in the same order. All methods draw from one state, so an
 * added call changes everything drawn after it.
 */
export function createSeededRandom(seed: number) {
  let state = imul(seed + 1, 0x9e3779b1);
  const next = () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
  // Both ends are included: for 1 to 6, a draw of 0.5 gives 1 + floor(3) = 4.
  const integer = (min: number, max: number) => min + floor(next() * (max - min + 1));
  const letters = (alphabet: string, length: number) =>
    Array.from({ length }, () => alphabet[integer(0, alphabet.length - 1)]).join('');
  return {
    integer,
    letters,
    // Draws lie from 0 up to but not including 1, so 0 never succeeds and 1 always does.
    chance: (probability: number) => next() < probability,
    pick: <T>(choices: readonly T[]): T => choices[integer(0, choices.length - 1)] as T,
    shuffled: <T>(choices: readonly T[]): T[] =>
      choices
        .map((choice) => ({ choice, sortKey: next() }))
        .sort((a, b) => a.sortKey - b.sortKey)
        .map(({ choice }) => choice),
    /** Keeps the order of the choices. */
    pickSome<T>(choices: readonly T[], count: number): T[] {
      const indexes = choices.map((_, index) => index);
      // Removes random indexes until enough are gone; a count above the length keeps everything.
      while (indexes.length > count) indexes.splice(integer(0, indexes.length - 1), 1);
      return indexes.map((index) => choices[index] as T);
    },
    id(): string {
      const hex = letters('0123456789abcdef', 30);
      // Thirty random digits and the fixed "4" and "a" make the 32 of a version 4 UUID.
      return `${hex.slice(0, 8)}-${hex.slice(8, 12)}-4${hex.slice(12, 15)}-a${hex.slice(15, 18)}-${hex.slice(18, 30)}`;
    },
  };
}
