import type { Auction } from '@/data/auctions/auctionsApi';
import { auctionTitle } from '@/data/auctions/auctionTexts';
import { CreateAuctionSheet } from '@/features/auctions/own/create/CreateAuctionSheet';
import { SaleCancellationSheet } from '@/features/purchases/offered/SaleCancellationSheet';
import { AlsoRetailSheet } from './AlsoRetailSheet';
import { AuctionMenu } from './AuctionMenu';
import { DigestSheet } from './DigestSheet';
import { ResultsSheet } from './ResultsSheet';
import type { AuctionDesk } from './useAuctionDesk';

/** The menus and forms of a seller's auctions. */
export function AuctionSheets({ desk }: { desk: AuctionDesk }) {
  const { menu, results, creation, retail, digest, reversal } = desk;
  /** As it stands now, which may be later than when its sheet was opened. */
  const latest = (auction: Auction) => desk.auctions.find(({ id }) => id === auction.id) ?? auction;
  return (
    <>
      {menu.about ? <AuctionMenu auction={latest(menu.about)} desk={desk} /> : null}
      {results.about ? <ResultsSheet auction={latest(results.about)} desk={desk} /> : null}
      {retail.about ? (
        <AlsoRetailSheet key={`retail ${retail.number}`} wish={retail.about} desk={desk} />
      ) : null}
      {digest.about ? (
        <DigestSheet key={`digest ${digest.number}`} auction={digest.about} desk={desk} />
      ) : null}
      {creation.about === null ? null : (
        <CreateAuctionSheet
          key={`creation ${creation.number}`}
          visible={creation.visible}
          preselected={creation.about}
          onClose={creation.close}
          reload={desk.reload}
        />
      )}
      {reversal.about ? (
        <SaleCancellationSheet
          key={`reversal ${reversal.number}`}
          visible={reversal.visible}
          listingId={reversal.about.listingId}
          vehicleTitle={auctionTitle(reversal.about, 'Vehicle')}
          onClose={reversal.close}
          onCreated={() => void desk.reload()}
        />
      ) : null}
    </>
  );
}
