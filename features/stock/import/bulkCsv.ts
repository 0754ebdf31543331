/** A vehicle as a file of stock names it. */
export interface BulkImportRow {
  /** Its place in the file, from 1, as spreadsheets count. */
  line: number;
  vrm: string;
  /** In pounds. */
  price: number;
  mileage: number;
  /** Photo addresses. */
  images: string[];
}

/** Why a vehicle of the file isn't among the listings. */
export interface FailedRow {
  line: number;
  vrm: string;
  message: string;
}

/** A quoted stretch, a comma, the end of a line, plain text, or a quote without a partner. */
const PART = /"([^"]*(?:""[^"]*)*)"|,|\r\n?|\n|[^",\r\n]+|"/g;

/**
 * The rows of a CSV text, each with its fields. Quotes may stand anywhere in a field. One without a partner is left out:
 * it would else swallow every vehicle after it.
 */
export function parseCsv(text: string): string[][] {
  let row = [''];
  const rows = [row];
  for (const [part, quoted] of text.matchAll(PART)) {
    if (part === ',') row.push('');
    else if (part === '"') continue;
    else if (/^[\r\n]/.test(part)) {
      row = [''];
      rows.push(row);
    } else row.push(`${row.pop()}${quoted?.replaceAll('""', '"') ?? part}`);
  }
  return /[\r\n]$/.test(text) ? rows.slice(0, -1) : rows;
}

/** "12k" isn't 12, and what spans several lines has a quote too many. */
const UNCLEAR = /\d\s*k|\S\s*[\r\n]\s*\S/i;

const readPrice = (field: string): number =>
  UNCLEAR.test(field) ? Number.NaN : Number.parseFloat(field.replace(/[^\d.]/g, ''));

/** Spreadsheets write 45,000 miles as "45000.0", too. Three digits after a point are thousands. */
const readMileage = (field: string): number =>
  UNCLEAR.test(field)
    ? Number.NaN
    : Number.parseInt(field.replace(/\.\d{1,2}(?=\D*$)/, '').replace(/\D/g, ''), 10);

/** The vehicles under the heading of a file, and those whose row can't be read. */
export function parseRows(text: string): { rows: BulkImportRow[]; unreadable: FailedRow[] } {
  const rows: BulkImportRow[] = [];
  const unreadable: FailedRow[] = [];
  for (const [place, fields] of parseCsv(text).entries()) {
    if (place === 0 || fields.every((field) => !field.trim())) continue;
    const line = place + 1;
    const [plate = '', first = '', second = '', photos = ''] = fields;
    const vrm = plate.replace(/\s/g, '').toUpperCase();
    const price = readPrice(first);
    const mileage = readMileage(second);
    const missing = [
      !vrm && 'registration',
      Number.isNaN(price) && 'price',
      Number.isNaN(mileage) && 'mileage',
    ].find(Boolean);
    if (missing) {
      unreadable.push({ line, vrm: vrm || `Row ${line}`, message: `The ${missing} can’t be read.` });
    } else {
      const images = photos.split('|').flatMap((address) => address.trim() || []);
      rows.push({ line, vrm, price, mileage, images });
    }
  }
  return { rows, unreadable };
}

export const TEMPLATE_NAME = 'velostra-bulk-template.csv';

export const TEMPLATE = [
  'vrm,price,mileage,images',
  'AB12CDE,15000,45000,https://example.com/img1.jpg|https://example.com/img2.jpg',
  'XY22ZAB,8500,72000,https://example.com/img3.jpg',
].join('\n');
