export interface FinanceTerms {
  /** In percent of the price. */
  deposit: number;
  months: number;
  /** The annual rate in percent. */
  apr: number;
}

export const defaultFinanceTerms: FinanceTerms = { deposit: 10, months: 48, apr: 19 };

/** Returns an amount in pounds, not rounded. */
export function calcMonthlyPayment(price: number, { deposit, months, apr }: FinanceTerms): number {
  const principal = price - (price * deposit) / 100;
  const rate = apr / 1200;
  if (rate === 0) return principal / months;
  const growth = (1 + rate) ** months;
  return (principal * rate * growth) / (growth - 1);
}
