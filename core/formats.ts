const pounds = new Intl.NumberFormat('en-GB', { minimumFractionDigits: 2, maximumFractionDigits: 2 });

/** An amount in pence as a price: "£1,234.56". */
export const formatPence = (pence: number): string => `£${pounds.format(pence / 100)}`;

/** A day as people in the UK write it: "05/03/2026". */
export const ukDate = (time: string): string => new Date(time).toLocaleDateString('en-GB');

/** A moment in UK time, wherever the phone is: "Fri 3 Jan, 14:05". */
export const ukDateTime = (time: string): string =>
  new Date(time).toLocaleString('en-GB', {
    timeZone: 'Europe/London',
    weekday: 'short',
    day: 'numeric',
    month: 'short',
    hour: '2-digit',
    minute: '2-digit',
    hourCycle: 'h23',
  });
