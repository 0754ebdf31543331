import { Buffer } from 'node:buffer';

/** `beside` stands in a second column: what a caption on the left names. */
export type Line = { text: string; beside?: string; size?: number; bold?: boolean };

const [LEFT, BESIDE, TOP] = [56, 220, 780];
const escaped = (text: string) => text.replace(/[^\x20-\xff]/g, '-').replace(/[\\()]/g, '\\$&');

/** One page with these lines under each other. */
export function pdfPage(lines: Line[]): Buffer {
  let y = TOP;
  const words = lines.flatMap(({ text, beside = '', size = 11, bold = false }) => {
    y -= size * 1.6;
    const write = (at: number, written: string, font: 'Bold' | 'Plain') =>
      written && `BT /${font} ${size} Tf ${at} ${Math.round(y)} Td (${escaped(written)}) Tj ET`;
    return [write(LEFT, text, bold ? 'Bold' : 'Plain'), write(BESIDE, beside, 'Bold')];
  });
  const font = (name: string) =>
    `<< /Type /Font /Subtype /Type1 /BaseFont /${name} /Encoding /WinAnsiEncoding >>`;
  const content = words.join('\n');
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents 4 0 R /Resources << /Font << /Plain 5 0 R /Bold 6 0 R >> >> >>',
    `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
    font('Helvetica'),
    font('Helvetica-Bold'),
  ];
  let file = '%PDF-1.4\n';
  const places = objects.map((object, index) => {
    const position = file.length;
    file += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return `${String(position).padStart(10, '0')} 00000 n \n`;
  });
  const table = file.length;
  file += `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${places.join('')}`;
  file += `trailer\n<< /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${table}\n%%EOF\n`;
  return Buffer.from(file, 'latin1');
}
