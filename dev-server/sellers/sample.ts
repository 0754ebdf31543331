/*
 * Fills the review store with sample data: first fixed reviews between the named sample accounts,
 * then generated ones for the sample traders. Reviewers are looked up among the stored accounts,
 * so accounts and traders must be in the state before `seedReviews` runs. One seeded random source
 * is passed through all the generated reviews, so their content depends on the order of the calls
 * to it.
 */
import { randomUUID } from 'node:crypto';
import { accountByEmail, accountsIn } from '../accounts/records';
import type { SampleEmail } from '../accounts/sample';
import { tradersIn } from '../accounts/sampleTraders';
import { createSeededRandom, type Random } from '../kit/random';
import type { ServerState } from '../kit/serverState';
import { daysAgo } from '../kit/time';
import { reviewsIn } from './reviews';

/**
 * `days` is the age of the review when the data is seeded, so the dates move along with the
 * current day.
 */
type Row = [reviewer: SampleEmail, target: SampleEmail, rating: number, days: number, comment: string | null];

/**
 * Rows about the same target run from newest to oldest, because `reviewsOf` shows reviews in
 * stored order.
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

/**
 * Rating and comment stay together as a pair, so that shuffling can't put three stars beside
 * unreserved praise.
 */
const sampleComments: [rating: number, comment: string][] = [
  [5, 'Car exactly as described and a very relaxed handover. Would buy here again.'],
  [5, 'Answered all my questions the same evening and sent extra photos of the wheels.'],
  [4, 'Good car at a fair price. Collection ran half an hour late.'],
  [5, 'Drove up from Kent for it and was not disappointed. Full tank, too.'],
  [4, 'Paperwork all in order. The second key arrived by post a few days later.'],
  [5, 'No pressure at all, and a proper test drive.'],
  [3, 'Fine in the end, though the valet before collection was a bit quick.'],
  [5, 'They pointed out a scratch that I would never have noticed.'],
];

function addReviews(state: ServerState, random: Random, targetId: string, count: number): void {
  // Nobody may review their own account.
  const buyers = [...accountsIn(state).values()].filter(({ id }) => id !== targetId);
  const comments = random.shuffled(sampleComments);
  random.pickSome(buyers, count).forEach((buyer, index) => {
    // The modulo starts over once the comments run out, so index 8 would take the first of the
    // eight again. It also keeps the index in range, and the fallback is there for the type.
    const [rating, comment] = comments[index % comments.length] ?? [5, ''];
    // The step of 37 days is larger than the random part of at most 20, so each review is older
    // than the one before. The first is 12 to 32 days old and the second 49 to 69. Pushing them in
    // this order keeps the newest first.
    const createdAt = daysAgo(12 + index * 37 + random.integer(0, 20));
    reviewsIn(state).push({ id: random.id(), reviewerId: buyer.id, targetId, rating, comment, createdAt });
  });
}

export function seedReviews(state: ServerState): void {
  const reviews = rows.map(([reviewer, target, rating, days, comment]) => ({
    id: randomUUID(),
    reviewerId: accountByEmail(state, reviewer).id,
    targetId: accountByEmail(state, target).id,
    rating,
    comment,
    createdAt: daysAgo(days),
  }));
  reviewsIn(state).push(...reviews);
  // The fixed seed repeats the same choices at every start. An additional call to `random` in
  // between would change all the later ones.
  const random = createSeededRandom(11);
  const { dealers, people } = tradersIn(state);
  for (const { id } of dealers) addReviews(state, random, id, random.integer(3, 7));
  // People for whom the chance fails get no generated reviews, so private sellers without a rating
  // occur as well.
  for (const { id } of people) if (random.chance(0.4)) addReviews(state, random, id, random.integer(1, 2));
}
