/*
 * Renders the terms form for listings in different states and checks when the note about a waiting
 * bid appears, be it for the listing's own auction or for that of its linked listing.
 */
import { render, screen } from '@testing-library/react-native';
import type { ApiListing } from '@/data/listings/apiListing';
import { AuctionTermsFields, useAuctionTermsForm } from './AuctionTermsFields';

function Terms({ listing }: { listing: Partial<ApiListing> }) {
  const form = useAuctionTermsForm({ askingPrice: 9000, hasCustomStartingBid: true });
  return <AuctionTermsFields form={form} listing={listing as ApiListing} />;
}

const auctioned = (status: string) => ({ status: 'ACTIVE', auction: { id: 'last', status } }) as ApiListing;

test.each<[string, Partial<ApiListing>, boolean]>([
  ['whose auction has ended', auctioned('ENDED'), true],
  ['whose other listing has an ended auction', { linkedListing: auctioned('ENDED') }, true],
  ['whose auction was cancelled', auctioned('CANCELLED'), false],
  ['that was never auctioned', { status: 'DRAFT' }, false],
])('only warns about an open offer if there may be one: a vehicle %s (%#)', (_, listing, isWarned) => {
  render(<Terms listing={listing} />);
  // `queryByText` returns null where `getByText` would throw, so one line covers the cases with
  // the note and those without it.
  expect(screen.queryByText(/it will be declined when you create this one/) !== null).toBe(isWarned);
});
