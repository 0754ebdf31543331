/*
 * Builds a fixed set of reviews between the named sample accounts and returns them without storing
 * them. Emails are turned into account ids by a lookup in `world`, so the accounts have to exist
 * there first.
 */
import { randomUUID } from 'node:crypto';
import { accountByEmail } from '../accounts/records';
import type { SampleEmail } from '../accounts/sample';
import { daysAgo } from '../kit/time';
import type { World } from '../kit/world';
import type { Review } from './reviews';

type Row = [from: SampleEmail, about: SampleEmail, rating: number, days: number, comment: string | null];

/**
 * For each account reviewed, the rows run from newest to oldest. Keep this order, since the
 * returned list follows it unsorted.
 */
const rows: Row[] = [
  [
    'buyer@velostra.test',
    'dealer@velostra.test',
    5,
    6,
    'Straightforward from start to finish. The car was exactly as described and they delivered it to Harrogate the next day.',
  ],
  [
    'seller@velostra.test',
    'dealer@velostra.test',
    4,
    41,
    'Paid on the day of the handover. Parking at the site is tight.',
  ],
  [
    'provider@velostra.test',
    'dealer@velostra.test',
    5,
    73,
    'Keys, papers and contact all ready when we arrived to collect.',
  ],
  [
    'dealer@velostra.test',
    'seller@velostra.test',
    5,
    40,
    'Honest about the scuffed alloy, and the full service history was in the glovebox.',
  ],
  ['buyer@velostra.test', 'seller@velostra.test', 4, 88, null],
  ['dealer@velostra.test', 'provider@velostra.test', 5, 72, 'On time, with photographs at both ends.'],
  ['dealer@velostra.test', 'buyer@velostra.test', 5, 5, 'Quick replies and a pleasure to deal with.'],
];

export function sampleReviews(world: World): Review[] {
  // Ids are new on every call, so storing the result of two calls would duplicate the reviews. No
  // `listingId` is set, and these reviews therefore never count as the review of a particular
  // purchase.
  return rows.map(([from, about, rating, days, comment]) => ({
    id: randomUUID(),
    reviewerId: accountByEmail(world, from).id,
    targetId: accountByEmail(world, about).id,
    rating,
    comment,
    createdAt: daysAgo(days),
  }));
}
