import { localMarketplace } from './localMarketplace';

/**
 * Whether an address from outside may be opened: pages over https (the local marketplace speaks http),
 * e-mail and telephone links. Anything else could start another app or run a script.
 */
export function isSafeAddress(address: string): boolean {
  if (!URL.canParse(address)) return false;
  const { protocol, origin } = new URL(address);
  if (protocol === 'http:') return origin === localMarketplace();
  return protocol === 'https:' || protocol === 'mailto:' || protocol === 'tel:';
}
