/** The possible steps between two ticks, each times a power of ten. */
const STEPS = [1, 2, 2.5, 5, 10];

/** Returns round axis values, from the lowest up. `steps` is only a guideline. Always includes zero, as a baseline. */
export function chartTicks(values: readonly number[], steps = 4): number[] {
  const min = Math.min(0, ...values);
  const max = Math.max(0, ...values);
  const isWhole = values.every(Number.isInteger);
  const rough = (max - min) / steps || 1;
  const power = 10 ** Math.floor(Math.log10(rough));
  const size =
    STEPS.map((step) => step * power).find(
      (step) => step >= rough * 0.999 && (!isWhole || Number.isInteger(step)),
    ) ?? 1;
  const from = Math.floor(min / size);
  const to = Math.max(from + 1, Math.ceil(max / size));
  return Array.from({ length: to - from + 1 }, (_, index) => (from + index) * size);
}

/** Returns the indexes of the labels that fit next to each other. Always includes the last one. */
export function getVisibleLabelIndexes(count: number, max: number): number[] {
  const every = Math.max(1, Math.ceil(count / Math.max(1, max)));
  return Array.from({ length: count }, (_, index) => index).filter(
    (index) => (count - 1 - index) % every === 0,
  );
}
