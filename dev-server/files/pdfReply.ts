/*
 * Lays out a simple document as a one-column or two-column list of lines and returns it as a PDF
 * download, with helpers that format amounts and dates.
 */
import { type Line, pdfPage } from '../kit/pdf';
import { Reply } from '../kit/routes';

export const formatPoundsAndPence = (amount: number) =>
  amount.toLocaleString('en-GB', { style: 'currency', currency: 'GBP' });

const days = new Intl.DateTimeFormat('en-GB', { dateStyle: 'long', timeZone: 'Europe/London' });
/**
 * Uses London time on any machine: 23:30 UTC on 30 June gives 1 July.
 */
export const formatLongDate = (time: string | null) => (time ? days.format(new Date(time)) : 'Not recorded');

type Document = { name: string; title: string; rows: [label: string, value: string][]; note: string };

export function pdfReply({ name, title, rows, note }: Document): Reply {
  const lines: Line[] = [
    { text: 'VELOSTRA', size: 12, bold: true },
    { text: title, size: 22, bold: true },
    { text: '' },
    ...rows.map(([text, value]) => ({ text, secondColumn: value })),
    { text: '' },
    ...note.split('\n').map((text) => ({ text, size: 9 })),
  ];
  // The name goes into a quoted header, so other characters are dropped: `Invoice 12/A` becomes
  // `Invoice12A.pdf`.
  return new Reply(pdfPage(lines), 200, {
    'content-type': 'application/pdf',
    'content-disposition': `attachment; filename="${name.replace(/[^\w-]/g, '')}.pdf"`,
  });
}
