/**
 * Chooses one column for narrow screens or large text; either is enough.
 */
export const useSingleColumnSettings = (width: number, fontScale: number): boolean =>
  width < 360 || fontScale >= 1.5;
