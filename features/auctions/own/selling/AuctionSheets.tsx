import type { Auction } from '@/data/auctions/auctionsApi';
import { auctionTitle } from '@/data/auctions/auctionTexts';
import { CreateAuctionSheet } from '@/features/auctions/own/create/CreateAuctionSheet';
import { SaleCancellationSheet } from '@/features/purchases/shared/SaleCancellationSheet';
import { AlsoRetailSheet } from './AlsoRetailSheet';
import { AuctionMenu } from './AuctionMenu';
import { DigestSheet } from './DigestSheet';
import { ResultsSheet } from './ResultsSheet';
import type { AuctionActions } from './useAuctionActions';

/** The menus and forms of a seller's auctions. */
export function AuctionSheets({ actions }: { actions: AuctionActions }) {
  const { menu, results, creation, retail, digest, cancellation } = actions;
  /** As it stands now, which may be later than when its sheet was opened. */
  const latest = (auction: Auction) => actions.auctions.find(({ id }) => id === auction.id) ?? auction;
  return (
    <>
      {menu.about ? <AuctionMenu auction={latest(menu.about)} actions={actions} /> : null}
      {results.about ? <ResultsSheet auction={latest(results.about)} actions={actions} /> : null}
      {retail.about ? (
        <AlsoRetailSheet key={`retail ${retail.number}`} draft={retail.about} actions={actions} />
      ) : null}
      {digest.about ? (
        <DigestSheet key={`digest ${digest.number}`} auction={digest.about} actions={actions} />
      ) : null}
      {creation.about === null ? null : (
        <CreateAuctionSheet
          key={`creation ${creation.number}`}
          visible={creation.visible}
          preselectedListingId={creation.about}
          onClose={creation.close}
          reload={actions.reload}
        />
      )}
      {cancellation.about ? (
        <SaleCancellationSheet
          key={`cancellation ${cancellation.number}`}
          visible={cancellation.visible}
          listingId={cancellation.about.listingId}
          vehicleTitle={auctionTitle(cancellation.about, 'Vehicle')}
          onClose={cancellation.close}
          onCreated={() => void actions.reload()}
        />
      ) : null}
    </>
  );
}
