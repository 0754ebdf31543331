type Cell = string | number | boolean | null | undefined;

// Matches texts that a spreadsheet may run as a formula.
// biome-ignore lint/suspicious/noControlCharactersInRegex: spreadsheets may ignore leading control characters.
const FORMULA = /^[\x00-\x1f\s]*[=+\-@]|^[\t\r]/;

/** Quotes every text, since it may contain commas, quotes or line breaks. */
export function csvCell(value: Cell): string {
  if (typeof value === 'number') return Number.isFinite(value) ? `${value}` : '';
  const text = `${value ?? ''}`;
  return `"${`${FORMULA.test(text) ? "'" : ''}${text}`.replaceAll('"', '""')}"`;
}

export const toCsv = (rows: readonly (readonly Cell[])[]): string =>
  rows.map((row) => row.map(csvCell).join(',')).join('\r\n');
