import { keeps, type World } from '../kit/world';
import type { Listing } from '../listings/records';

type Provider = {
  id: string;
  /** Raised with each change, so that people agree to the provider they have read about. */
  version: number;
  name: string;
  disclosure: string;
  applicationUrl: string;
};

/** The provider that the marketplace's administrators have chosen. */
export const financeProviderIn = keeps(
  (world): Provider => ({
    id: 'wrenfield',
    version: 3,
    name: 'Wrenfield Motor Finance',
    disclosure:
      'Wrenfield Motor Finance is a credit broker and works with a panel of lenders. Credit is subject to status and affordability, for people over 18 who live in the UK.',
    applicationUrl: `${world.origin}/finance-provider/apply`,
  }),
);

/** Sellers who don't want the finance calculator on their listings. */
export const withoutFinanceIn = keeps(() => new Set<string>());

/** Enquiries by the id that the app gave them: sending one again changes nothing. */
export const enquiriesIn = keeps(() => new Set<string>());

export const hasFinance = (world: World, { type, status, price, sellerId }: Listing): boolean =>
  type === 'CLASSIFIED' && status === 'ACTIVE' && price > 0 && !withoutFinanceIn(world).has(sellerId);
