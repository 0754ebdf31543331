import { formatDateTime } from '@/core/formats';

type Time = string | null | undefined;

/** For example, "05 Mar 2026, 14:07". */
export const fmtDateTime = (value: Time): string => formatDateTime(value);

/** For example, "05 Mar 2026". */
export const fmtDate = (value: Time): string => fmtDateTime(value).split(',')[0] as string;

const pounds = new Intl.NumberFormat('en-GB', { minimumFractionDigits: 2, maximumFractionDigits: 2 });

/** For example, "£12,500.00". Reads the number at the start of a text, or returns "£0.00". */
export function formatAdminPrice(value: unknown): string {
  const amount = Number.parseFloat(String(value ?? 0));
  return `£${pounds.format(Number.isFinite(amount) ? amount : 0)}`;
}
