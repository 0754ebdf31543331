/** How far apart the lines of a chart may stand, each times a power of ten. */
const STEPS = [1, 2, 2.5, 5, 10];

/**
 * The figures along a chart's edge: round, from the lowest up, about four steps for whatever is shown. Zero is always
 * among them, since a line says by its height how much there is.
 */
export function chartTicks(values: readonly number[], steps = 4): number[] {
  const least = Math.min(0, ...values);
  const most = Math.max(0, ...values);
  const isWhole = values.every(Number.isInteger);
  const rough = (most - least) / steps || 1;
  const power = 10 ** Math.floor(Math.log10(rough));
  const size =
    STEPS.map((step) => step * power).find(
      (step) => step >= rough * 0.999 && (!isWhole || Number.isInteger(step)),
    ) ?? 1;
  const from = Math.floor(least / size);
  const to = Math.max(from + 1, Math.ceil(most / size));
  return Array.from({ length: to - from + 1 }, (_, place) => (from + place) * size);
}

/** The places of the labels that have room side by side. The last one always shows: it is the newest. */
export function labelPlaces(count: number, most: number): number[] {
  const every = Math.max(1, Math.ceil(count / Math.max(1, most)));
  return Array.from({ length: count }, (_, place) => place).filter(
    (place) => (count - 1 - place) % every === 0,
  );
}
