import type { Marketplace } from '@/dev-server/marketplace';
import type { Opening } from './stage';
import type { Visitor } from './visitor';

/** What a journey gets to work with. Each has a marketplace of its own. */
export type Journey = {
  marketplace: Marketplace;
  /** Opens the app for one more person, in a browser of their own. */
  open(opening?: Opening): Promise<Visitor>;
  /** Names an error that belongs to the journey; any other error in a page fails it. */
  expectError(pattern: RegExp): void;
};
