/**
 * Chooses how many columns of cars fit, and cuts lists into rows: 5 items in 3 columns give rows
 * of 3 and 2.
 */
export function carColumns(width: number, fontScale: number): number {
  if (fontScale >= 1.3 || width < 640) return 1;
  return width >= 1024 ? 3 : 2;
}

export const splitIntoRows = <T>(items: readonly T[], columns: number): T[][] =>
  Array.from({ length: Math.ceil(items.length / columns) }, (_, row) =>
    items.slice(row * columns, (row + 1) * columns),
  );
