/*
 * Tests the seller feature at three levels: the text helpers as pure functions, the API calls
 * against a running dev server, and the review form and profile screen rendered on top of both.
 * The server tests share one server, whose state and faults carry over from test to test, so
 * settings and faults that a test changes are put back at its end. Expected results are often read
 * from the server's own records rather than written out.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { useAuthStore } from '@/core/session/authStore';
import { settings } from '@/core/settings';
import type { DevServer } from '@/dev-server/devServer';
import { reviewsIn } from '@/dev-server/sellers/reviews';
import { accountIdOf } from '@/dev-server/testClient';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import { ProfileReviewForm } from './profile/ProfileReviewForm';
import { SellerProfileScreen } from './SellerProfileScreen';
import type { SellerPublicProfile } from './sellerApi';
import * as api from './sellerApi';
import {
  formatRatingAndReviews,
  formatReviewAge,
  getNameAndInitials,
  getSellerSubtitle,
  isVerifiedDealer,
} from './sellerTexts';

/**
 * Jest hoists `jest.mock` above the other statements and lets its factory refer to outer variables
 * only if their names start with `mock`. The route is read when `useRoute` is called, so a test
 * can replace `params` just before rendering.
 */
const mockRoute = { params: { sellerId: '' } };
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
  useNavigation: () => ({ getState: () => ({ type: 'tab' }) }),
  useRoute: () => mockRoute,
}));

/**
 * `changes` is spread last, so it can replace the whole `user`, as the case with `user: null`
 * does. The cast allows sellers without a `profile`, which the text helpers don't read.
 */
const createSeller = (role: string, changes: object = {}) =>
  ({ user: { role, createdAt: '2026-05-02T10:00:00Z' }, ...changes }) as SellerPublicProfile;

// Covers both sides of the role check: a buyer and a missing user are private sellers, and only a
// dealer's wording depends on `isVerified`. Without a user there is no creation date, so the year
// becomes a dash.
test.each([
  [createSeller('BUYER'), 'Private Seller · Member since 2026', false],
  [createSeller('DEALER', { isVerified: true }), 'Verified Dealer · Member since 2026', true],
  [createSeller('DEALER', { isVerified: false }), 'Dealer · Member since 2026', false],
  [createSeller('SELLER', { user: null }), 'Private Seller · Member since —', false],
])('the subtitle of %j is "%s"', (profile, subtitle, isVerified) => {
  expect([getSellerSubtitle(profile), isVerifiedDealer(profile)]).toEqual([subtitle, isVerified]);
});

// A company name takes precedence over the person's name, for the initials too: "Kelham Cars"
// gives KC although the user is Mary Ann Smith. Initials of a person skip further first names,
// hence MS and not MAS.
test('returns a name and initials, or placeholders if there is no name', () => {
  const [user, unnamedUser] = [{ firstName: 'Mary Ann', lastName: 'Smith' }, { firstName: null }];
  expect(getNameAndInitials(user)).toEqual({ name: 'Mary Ann Smith', initials: 'MS' });
  expect(getNameAndInitials(user, 'Kelham Cars')).toEqual({ name: 'Kelham Cars', initials: 'KC' });
  expect(getNameAndInitials(unnamedUser)).toEqual({ name: 'Velostra User', initials: '?' });
});

// The binary value of 4.35 lies slightly below 4.35, so a plain `toFixed(1)` would give 4.3. The
// first case demands 4.4. The counts 1, 3 and 0 cover the singular and the plural.
test.each([
  [4.35, 1, '4.4 (1 review)'],
  [13 / 3, 3, '4.3 (3 reviews)'],
  [0, 0, '0.0 (0 reviews)'],
])('a rating of %s from %i reviews reads "%s"', (averageRating, reviewCount, text) => {
  expect(formatRatingAndReviews(createSeller('BUYER', { averageRating, reviewCount }))).toBe(text);
});

test.each([
  [0.4, 'today'],
  [1, '1d ago'],
  [45, '1mo ago'],
  [400, '1y ago'],
  [Number.NaN, ''],
])('the age of a review from %s days ago reads %j', (days, text) => {
  const now = Date.parse('2028-03-01T12:00:00Z');
  // `NaN` stands for a missing date here, because `toISOString` throws on an invalid date. The
  // other cases go back from the fixed `now`, so 0.4 days means 9.6 hours earlier.
  const createdAt = Number.isNaN(days) ? null : new Date(now - days * 86_400_000).toISOString();
  expect(formatReviewAge(createdAt, now)).toBe(text);
});

describe('with the dev server', () => {
  let devServer: DevServer;
  const getAccountId = (name: string) => accountIdOf(devServer, `${name}@velostra.test`);

  beforeAll(async () => {
    devServer = await startTestDevServer();
  });
  afterAll(() => devServer.close());

  // Nobody has logged in at this point, so the requests are made as a guest. The listings are
  // fetched as two pages of 20, the default limit.
  test('a guest can load a seller’s profile, listings and reviews', async () => {
    const seller = await api.getSeller(getAccountId('dealer'));
    const pages = await Promise.all(
      [1, 2].map((page) => api.getSellerListings(getAccountId('dealer'), page)),
    );
    // Expecting more after page 1 but not after page 2 means that the dealer must have between 21
    // and 40 listings. Changing the seeded listings or the default limit can break this.
    expect(pages.map(({ hasMore }) => hasMore)).toEqual([true, false]);
    expect(pages.flatMap(({ items }) => items)).toHaveLength(seller?.profile.totalListings ?? 0);
    // The request carries `limit=5`, so seeding the dealer with more reviews than that could break
    // this equality.
    expect(await api.getSellerReviews(seller?.profile.id ?? '')).toHaveLength(seller?.reviewCount ?? 0);
    expect(await api.getSeller('nobody')).toBeNull();
  });

  // `getSeller` returns `null` only for a profile that isn't found. Here the connection itself
  // fails, and the call must reject so that a screen can offer a retry instead of saying that the
  // seller doesn't exist.
  test('a network error isn’t treated as a missing seller', async () => {
    settings.API_BASE_URL = 'http://localhost:1';
    await expect(api.getSeller(getAccountId('dealer'))).rejects.toThrow();
    // Later tests read the same settings object and need the dev server's address again.
    settings.API_BASE_URL = devServer.origin;
  });

  // In the first case a `null` average and an absent count both become 0, and the text '4.5'
  // becomes a number. In the second the absent score becomes `null`. The last two have no
  // `profile`, so `getSeller` returns `null` and the optional chain gives `undefined`.
  test.each([
    [{ profile: { reliabilityScore: '4.5' }, averageRating: null }, '0.0 (0 reviews)', 4.5],
    [{ profile: {}, averageRating: '4.5', reviewCount: '2' }, '4.5 (2 reviews)', null],
    [{ averageRating: 4 }, null, undefined],
    [null, null, undefined],
  ])('accepts missing fields and numeric text in the response %j', async (data, rating, reliability) => {
    const response = new Response(JSON.stringify({ success: true, data }));
    // Replaces just the next `fetch`, so the response passes through the real request code and
    // `getSeller`'s conversions.
    jest.spyOn(globalThis, 'fetch').mockResolvedValueOnce(response);
    const seller = await api.getSeller('one');
    expect(seller && formatRatingAndReviews(seller)).toBe(rating);
    expect(seller?.profile.reliabilityScore).toBe(reliability);
  });

  test('a buyer can only review a seller with whom they have dealt', async () => {
    await useAuthStore.getState().login('buyer@velostra.test', 'velostra');
    const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
    // Filters the server's state anew on each call, so the same function shows the reviews before
    // and after a save.
    const getOwnReviews = () =>
      reviewsIn(devServer.state).filter(({ reviewerId }) => reviewerId === getAccountId('buyer'));
    const before = getOwnReviews().length;

    const { unmount } = render(
      <ProfileReviewForm profileUserId={getAccountId('newdealer')} onSaved={jest.fn()} />,
    );
    press('Save review');
    await screen.findByText(/complete/);
    expect(getOwnReviews()).toHaveLength(before);
    // The first form has to go before the second is rendered, or `getByRole` would find two "Save
    // review" buttons and throw.
    unmount();

    const review = { targetId: getAccountId('seller'), rating: 3, comment: 'The car was as described.' };
    render(<ProfileReviewForm profileUserId={review.targetId} onSaved={jest.fn()} />);
    press('Rate 3 stars');
    // The added spaces check the trimming: the stored comment must equal the text without them.
    fireEvent.changeText(screen.getByLabelText('Your experience'), ` ${review.comment} `);
    press('Save review');
    await screen.findByText('Your review has been saved.');
    // Relies on the new review coming first among the buyer's own reviews.
    expect(getOwnReviews()[0]).toMatchObject(review);
  });

  // The form must be hidden on the user's own profile even if the request for dealership access
  // fails, and on the dealership's profile when it succeeds. The rival's profile shows that the
  // form does appear otherwise.
  test.each([
    ['staff', false, '/dealers/access'],
    ['dealer', false, undefined],
    ['rival', true, undefined],
  ])('a dealership’s staff can review the profile of %s: %s', async (name, mayReview, failPaths) => {
    devServer.faults.set({ failPaths });
    await useAuthStore.getState().login('staff@velostra.test', 'velostra');
    mockRoute.params = { sellerId: getAccountId(name) };
    render(<SellerProfileScreen />);
    // Waits for the reviews section first, since a page that is still loading has no form either
    // and would pass the check for zero forms too early.
    await screen.findByText('REVIEWS');
    await waitFor(() => expect(screen.queryAllByText('Rate this seller')).toHaveLength(mayReview ? 1 : 0));
    // Clears the fault so that it doesn't reach the next case.
    devServer.faults.set();
  });
});
