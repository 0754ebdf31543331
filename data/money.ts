const pounds = new Intl.NumberFormat('en-GB', { minimumFractionDigits: 2, maximumFractionDigits: 2 });

/** An amount in pence as a price: "£1,234.56". */
export const formatPence = (pence: number): string => `£${pounds.format(pence / 100)}`;
