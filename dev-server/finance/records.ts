import { defineStore, type ServerState } from '../kit/serverState';
import type { Listing } from '../listings/records';

type Provider = {
  id: string;
  /** Increases with each change, so that users only agree to the provider that they have read about. */
  version: number;
  name: string;
  disclosure: string;
  applicationUrl: string;
};

export const financeProviderIn = defineStore(
  (state): Provider => ({
    id: 'wrenfield',
    version: 3,
    name: 'Wrenfield Motor Finance',
    disclosure:
      'Wrenfield Motor Finance is a credit broker and works with a panel of lenders. Credit is subject to status and affordability, for people over 18 who live in the UK.',
    applicationUrl: `${state.origin}/finance-provider/apply`,
  }),
);

/** The ids of sellers who have turned off finance for their listings. */
export const financeOptOutsIn = defineStore(() => new Set<string>());

/** Request ids from the app, so that a retry doesn't send an enquiry twice. */
export const financeRequestIdsIn = defineStore(() => new Set<string>());

export const isFinanceOffered = (state: ServerState, { type, status, price, sellerId }: Listing): boolean =>
  type === 'CLASSIFIED' && status === 'ACTIVE' && price > 0 && !financeOptOutsIn(state).has(sellerId);
