/** How somebody would pay by the month. */
export interface FinanceTerms {
  /** In per cent of the price. */
  deposit: number;
  months: number;
  /** In per cent a year. */
  apr: number;
}

export const defaultFinanceTerms: FinanceTerms = { deposit: 10, months: 48, apr: 19 };

/** What a vehicle costs each month, in pounds and not rounded. */
export function calcMonthlyPayment(price: number, { deposit, months, apr }: FinanceTerms): number {
  const principal = price - (price * deposit) / 100;
  const rate = apr / 1200;
  if (rate === 0) return principal / months;
  const growth = (1 + rate) ** months;
  return (principal * rate * growth) / (growth - 1);
}
