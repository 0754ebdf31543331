/*
 * Writes a one-page PDF by hand: drawing commands first, then six numbered objects, then the table
 * of their positions. Each character becomes one Latin-1 byte, so string lengths serve as byte
 * counts.
 */
import { Buffer } from 'node:buffer';

export type Line = { text: string; secondColumn?: string; size?: number; bold?: boolean };

const [FIRST_COLUMN_X, SECOND_COLUMN_X, TOP_Y] = [56, 220, 780];
/**
 * Characters outside Latin-1 become "-", as they would break that rule.
 */
const escapePdfText = (text: string) => text.replace(/[^\x20-\xff]/g, '-').replace(/[\\()]/g, '\\$&');

export function pdfPage(lines: Line[]): Buffer {
  let y = TOP_Y;
  const textCommands = lines.flatMap(({ text, secondColumn = '', size = 11, bold = false }) => {
    // Moves down before drawing: at size 11 the first line stands at 780 - 17.6, rounded to 762.
    // Long lines are not wrapped.
    y -= size * 1.6;
    const drawText = (x: number, value: string, fontObject: 'Bold' | 'Plain') =>
      value && `BT /${fontObject} ${size} Tf ${x} ${Math.round(y)} Td (${escapePdfText(value)}) Tj ET`;
    return [
      drawText(FIRST_COLUMN_X, text, bold ? 'Bold' : 'Plain'),
      drawText(SECOND_COLUMN_X, secondColumn, 'Bold'),
    ];
  });
  const fontObject = (name: string) =>
    `<< /Type /Font /Subtype /Type1 /BaseFont /${name} /Encoding /WinAnsiEncoding >>`;
  const content = textCommands.join('\n');
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents 4 0 R /Resources << /Font << /Plain 5 0 R /Bold 6 0 R >> >> >>',
    `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
    fontObject('Helvetica'),
    fontObject('Helvetica-Bold'),
  ];
  let file = '%PDF-1.4\n';
  const xrefEntries = objects.map((object, index) => {
    // Must be read before the object is added; the first one starts at 9, after the header.
    const position = file.length;
    file += `${index + 1} 0 obj\n${object}\nendobj\n`;
    // The format demands exactly 20 bytes per entry, including the space before the line break.
    return `${String(position).padStart(10, '0')} 00000 n \n`;
  });
  const xrefPosition = file.length;
  file += `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${xrefEntries.join('')}`;
  file += `trailer\n<< /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${xrefPosition}\n%%EOF\n`;
  return Buffer.from(file, 'latin1');
}
