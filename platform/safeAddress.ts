import { localMarketplace } from './localMarketplace';

const protocolOf = (address: string) => (URL.canParse(address) ? new URL(address).protocol : '');

/**
 * Whether an address from outside may be handed to the system: pages, e-mail and telephone links. Anything else could
 * start another app or run a script.
 */
export const isSafeAddress = (address: string): boolean =>
  ['https:', 'http:', 'mailto:', 'tel:'].includes(protocolOf(address));

/** Whether a page may do a part of the app's own work: only over https, though the local marketplace speaks http. */
export const isSafePage = (address: string): boolean =>
  protocolOf(address) === 'https:' ||
  (protocolOf(address) === 'http:' && new URL(address).origin === localMarketplace());
