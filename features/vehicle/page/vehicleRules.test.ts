/*
 * Checks the small text and number rules of the vehicle page with tables of inputs and expected
 * results. The functions are called directly, without rendering anything.
 */
import { calcMonthlyPayment, defaultFinanceTerms } from './monthlyPayment';
import { formatSellerFacts, statusNotice } from './vehicleRules';
import { extractYouTubeId, getVideoPlatformLabel } from './videoLinks';

// `?.` turns the null for "no notice" into undefined, which the first two rows expect. ARCHIVED
// has no text of its own, so its code is shown.
test.each([
  [undefined, undefined],
  ['ACTIVE', undefined],
  ['SOLD', 'SOLD — this vehicle is no longer available'],
  ['DRAFT', 'Preview only — Draft (not live yet)'],
  ['OFFER_ACCEPTED', 'Sale pending — the seller has accepted an offer'],
  ['ARCHIVED', 'ARCHIVED'],
])('the notice for the status %p is %p', (status, text) => expect(statusNotice(status)?.text).toBe(text));

// The last row covers the branch without interest: 9000 / 48 = 187.5, which rounds to 188.
test.each([
  [10_000, defaultFinanceTerms, 269],
  [600, defaultFinanceTerms, 16],
  [500, { deposit: 50, months: 60, apr: 49 }, 11],
  [600, { deposit: 0, months: 12, apr: 9 }, 52],
  [10_000, { deposit: 10, months: 48, apr: 0 }, 188],
])('£%i with the terms %p costs £%i a month', (price, terms, monthly) =>
  expect(Math.round(calcMonthlyPayment(price, terms))).toBe(monthly),
);

// A rating or listing count of 0 is a fact and stays, while null and an empty location drop out.
test.each([
  [{ location: 'Leeds', seller: { activeListings: 1 }, totalSales: 0 }, 'Leeds · 1 listing · 0 sales'],
  [{ location: '', rating: 0, seller: { activeListings: 0 }, totalSales: null }, '0 ★ · 0 listings'],
  [{ location: '', totalSales: null }, ''],
])('the facts about the seller of %p are %p', (vehicle, line) =>
  expect(
    formatSellerFacts(vehicle as Parameters<typeof formatSellerFacts>[0]).replaceAll('\u00A0', ' '),
  ).toBe(line),
);

// "short" has only 5 of the 11 characters that an id needs.
test.each([
  ['https://www.youtube.com/watch?v=VloPumaWalk', 'VloPumaWalk'],
  ['https://youtube.com/shorts/VloPuma_-lk?t=3', 'VloPuma_-lk'],
  ['https://youtu.be/VloCampr001', 'VloCampr001'],
  ['https://youtu.be/short', null],
  ['https://x.com/velostra/status/17', null],
])('the YouTube id in %s is %p', (url, id) => expect(extractYouTubeId(url)).toBe(id));

// "netflix.com" ends in "x.com", but must not be taken for X.
test.each([
  ['https://www.INSTAGRAM.com/reel/1/', 'Instagram'],
  ['https://fb.watch/1', 'Facebook'],
  ['https://x.com/a/status/1', 'X'],
  ['https://netflix.com/title/1', 'Video'],
])('the video platform of %s is %s', (url, label) => expect(getVideoPlatformLabel(url)).toBe(label));
