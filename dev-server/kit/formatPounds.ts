/**
 * Groups thousands and drops trailing zeros: 1234.5 becomes "£1,234.5".
 */
export const formatPounds = (amount: number) =>
  `£${amount.toLocaleString('en-GB', { maximumFractionDigits: 2 })}`;
