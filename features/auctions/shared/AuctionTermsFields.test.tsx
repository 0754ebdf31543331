import { render, screen } from '@testing-library/react-native';
import type { ApiListing } from '@/data/listings/apiListing';
import { AuctionTermsFields, useAuctionTermsForm } from './AuctionTermsFields';

function Terms({ listing }: { listing: Partial<ApiListing> }) {
  const form = useAuctionTermsForm({ askingPrice: 9000, hasCustomStartingBid: true });
  return <AuctionTermsFields form={form} listing={listing as ApiListing} />;
}

const auctioned = (status: string) => ({ status: 'ACTIVE', auction: { id: 'last', status } }) as ApiListing;

test.each<[string, Partial<ApiListing>, boolean]>([
  ['whose own auction has ended', auctioned('ENDED'), true],
  ['whose other advert’s auction has ended', { linkedListing: auctioned('ENDED') }, true],
  ['whose auction was called off', auctioned('CANCELLED'), false],
  ['that was never auctioned', { status: 'DRAFT' }, false],
])('the seller of a vehicle %s reads what a new auction declines: %#', (_, listing, isWarned) => {
  render(<Terms listing={listing} />);
  expect(screen.queryByText(/it will be declined when you create this one/) !== null).toBe(isWarned);
});
