import { normalizeVrm } from '@/data/listings/vehicleName';
export interface BulkImportRow {
  /** The row in the file, counted from 1 as in spreadsheets. */
  line: number;
  vrm: string;
  /** In pounds. */
  price: number;
  mileage: number;
  /** Photo URLs. */
  images: string[];
}

export interface FailedRow {
  line: number;
  vrm: string;
  message: string;
}

/** Matches quoted text, a comma, a line break, plain text, or an unmatched quotation mark. */
const CSV_TOKEN = /"([^"]*(?:""[^"]*)*)"|,|\r\n?|\n|[^",\r\n]+|"/g;

/** Ignores an unmatched quotation mark. Otherwise, the field would contain all the remaining rows. */
export function parseCsv(text: string): string[][] {
  let row = [''];
  const rows = [row];
  for (const [token, quoted] of text.matchAll(CSV_TOKEN)) {
    if (token === ',') row.push('');
    else if (token === '"') continue;
    else if (/^[\r\n]/.test(token)) {
      row = [''];
      rows.push(row);
    } else row.push(`${row.pop()}${quoted?.replaceAll('""', '"') ?? token}`);
  }
  return /[\r\n]$/.test(text) ? rows.slice(0, -1) : rows;
}

/**
 * Matches text such as "12k" or "45000 miles 1 owner", whose digits alone would give a wrong number. Between
 * digits, spaces are only allowed as thousands separators.
 */
const AMBIGUOUS_NUMBER = /\d\s*k|\d.*[^\d.,\s].*\d|\d\s+(?!\d{3}(?!\d))\d/i;

/** Whether an unquoted comma may have split the price or mileage: "£8,995" would be read as £8. */
const isSplitByComma = (fields: readonly string[]): boolean =>
  [1, 2].some(
    (index) =>
      /^\D*[1-9]\d{0,2}\s*$/.test(fields[index] ?? '') &&
      /^\s*\d{3}(?![\s,]*\d)/.test(fields[index + 1] ?? ''),
  );

/** Registration, price, mileage and photos. Further columns are ignored. */
const COLUMN_COUNT = 4;

/** Returns `NaN` for ambiguous prices: "12.500" may mean £12,500. */
const readPrice = (field: string): number =>
  AMBIGUOUS_NUMBER.test(field) || /^\D*\d{1,3}\.\d{3}(?!\d)/.test(field)
    ? Number.NaN
    : Number.parseFloat(field.replace(/[^\d.]/g, ''));

/** Spreadsheets may write 45,000 as "45000.0". Three digits after a point are thousands, though. */
const readMileage = (field: string): number =>
  AMBIGUOUS_NUMBER.test(field)
    ? Number.NaN
    : Number.parseInt(field.replace(/\.\d{1,2}(?=\D*$)/, '').replace(/\D/g, ''), 10);

/**
 * Returns the registrations of the lines that an extra quotation mark has merged into this row. Only photo
 * URLs may take several lines.
 */
const findMergedPlates = (fields: readonly string[]): string[] =>
  fields
    .slice(0, COLUMN_COUNT)
    .flatMap((field) => field.split(/[\r\n]+/).slice(1))
    .filter((text) => text.trim() && !/^\s*http/i.test(text))
    .map((text) => normalizeVrm(text.split(',')[0]));

/** Skips the header row. */
export function parseRows(text: string): { rows: BulkImportRow[]; unreadable: FailedRow[] } {
  const rows: BulkImportRow[] = [];
  const unreadable: FailedRow[] = [];
  for (const [index, fields] of parseCsv(text).entries()) {
    if (index === 0 || fields.every((field) => !field.trim())) continue;
    const line = index + 1;
    const [plate, priceField = '', mileageField = '', photosField = ''] = fields;
    const vrm = normalizeVrm(plate?.split(/[\r\n]/)[0]);
    const mergedPlates = findMergedPlates(fields);
    if (mergedPlates.length > 0) {
      const message = 'There’s an extra quotation mark in or near this row.';
      unreadable.push(
        ...[vrm, ...mergedPlates].map((name) => ({ line, vrm: name || `Row ${line}`, message })),
      );
      continue;
    }
    const price = readPrice(priceField);
    const mileage = readMileage(mileageField);
    const error = [
      isSplitByComma(fields) && 'Put numbers with commas in quotation marks.',
      !vrm && 'The registration can’t be read.',
      Number.isNaN(price) && 'The price can’t be read.',
      Number.isNaN(mileage) && 'The mileage can’t be read.',
    ].find(Boolean);
    if (error) {
      unreadable.push({ line, vrm: vrm || `Row ${line}`, message: error });
    } else {
      const images = photosField.split(/[|\r\n]/).flatMap((url) => url.trim() || []);
      rows.push({ line, vrm, price, mileage, images });
    }
  }
  return { rows, unreadable };
}

export const CSV_TEMPLATE_NAME = 'velostra-bulk-template.csv';

export const CSV_TEMPLATE = [
  'vrm,price,mileage,images',
  'AB12CDE,15000,45000,https://example.com/img1.jpg|https://example.com/img2.jpg',
  'XY22ZAB,8500,72000,https://example.com/img3.jpg',
].join('\n');
