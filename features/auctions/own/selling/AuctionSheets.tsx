/*
 * Mounts the sheets that can be opened from the seller's auction list, in one place outside the
 * cards. Each has a controller in `actions` whose `record` says what it was opened for, and
 * nothing is mounted while that is null. Visibility is separate from the record, so a sheet can
 * stay mounted while it closes.
 */
import type { Auction } from '@/data/auctions/auctionsApi';
import { auctionTitle } from '@/data/auctions/auctionTexts';
import { CreateAuctionSheet } from '@/features/auctions/own/create/CreateAuctionSheet';
import { SaleCancellationSheet } from '@/features/purchases/shared/SaleCancellationSheet';
import { AlsoRetailSheet } from './AlsoRetailSheet';
import { AuctionMenu } from './AuctionMenu';
import { DigestSheet } from './DigestSheet';
import { ResultsSheet } from './ResultsSheet';
import type { AuctionActions } from './useAuctionActions';

export function AuctionSheets({ actions }: { actions: AuctionActions }) {
  // `creation.record` is a listing id and may be an empty string, which means that the seller
  // chooses first. It must therefore be compared with null, while the other records are objects
  // and can be tested for truthiness.
  const { menu, results, creation, retail, digest, cancellation } = actions;
  /** The list may have been reloaded since the sheet was opened. */
  const latest = (auction: Auction) => actions.auctions.find(({ id }) => id === auction.id) ?? auction;
  // The menu and results follow the reloaded list. The digest and cancellation sheets keep the
  // record they were opened with. The word in each key keeps siblings with equal open counts
  // apart: two sheets opened once each would otherwise both have the key 1.
  return (
    <>
      {menu.record ? <AuctionMenu auction={latest(menu.record)} actions={actions} /> : null}
      {results.record ? <ResultsSheet auction={latest(results.record)} actions={actions} /> : null}
      {retail.record ? (
        <AlsoRetailSheet key={`retail ${retail.openCount}`} draft={retail.record} actions={actions} />
      ) : null}
      {digest.record ? (
        <DigestSheet key={`digest ${digest.openCount}`} auction={digest.record} actions={actions} />
      ) : null}
      {creation.record === null ? null : (
        <CreateAuctionSheet
          key={`creation ${creation.openCount}`}
          visible={creation.visible}
          preselectedListingId={creation.record}
          onClose={creation.close}
          reload={actions.reload}
        />
      )}
      {cancellation.record ? (
        <SaleCancellationSheet
          key={`cancellation ${cancellation.openCount}`}
          visible={cancellation.visible}
          listingId={cancellation.record.listingId}
          vehicleTitle={auctionTitle(cancellation.record, 'Vehicle')}
          onClose={cancellation.close}
          onCreated={() => void actions.reload()}
        />
      ) : null}
    </>
  );
}
