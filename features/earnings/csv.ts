type Cell = string | number | boolean | null | undefined;

// A spreadsheet would run such a text as a formula.
// biome-ignore lint/suspicious/noControlCharactersInRegex: a spreadsheet skips them.
const FORMULA = /^[\x00-\x1f\s]*[=+\-@]|^[\t\r]/;

/** One field. Every text is quoted, so that its commas, quotes and line breaks stay in it. */
export function csvCell(value: Cell): string {
  if (typeof value === 'number') return Number.isFinite(value) ? `${value}` : '';
  const text = `${value ?? ''}`;
  return `"${`${FORMULA.test(text) ? "'" : ''}${text}`.replaceAll('"', '""')}"`;
}

/** A table as the text of a file that any spreadsheet opens, without running what is in it. */
export const toCsv = (rows: readonly (readonly Cell[])[]): string =>
  rows.map((row) => row.map(csvCell).join(',')).join('\r\n');
