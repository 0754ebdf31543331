import { useNavigation } from '@react-navigation/native';
import { pluralize } from '@/core/formats';
import { useLoad } from '@/core/loading/useLoad';
import { usePageBottomPadding } from '@/navigation/tabs/tabBarMetrics';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Chips } from '@/ui/Chips';
import { ListFrame } from '@/ui/ListFrame';
import { ActiveBidCard } from './ActiveBidCard';
import { getActiveBids } from './activeBidsApi';

interface DealerActiveBidPositionsProps {
  canPlaceBid: boolean;
  /** Whether to show the tab "Retail offers". */
  canManageOffers: boolean;
  onBrowseLive: () => void;
}

const tabs = [
  { id: 'bids', label: 'Auction bids' },
  { id: 'offers', label: 'Retail offers' },
] as const;

export function DealerActiveBidPositions({
  canPlaceBid,
  canManageOffers,
  onBrowseLive,
}: DealerActiveBidPositionsProps) {
  const navigation = useNavigation();
  const paddingBottom = usePageBottomPadding();
  const { data, ...load } = useLoad(getActiveBids, {
    every: 20_000,
    fallbackMessage: 'Could not load your current auction bids.',
  });
  const count = data?.length ?? 0;

  return (
    <ListFrame
      cards
      eyebrow="YOUR LIVE AUCTION BIDS, ONE POSITION PER VEHICLE"
      title="Bids & offers"
      load={load}
      items={data ?? []}
      keyExtractor={({ listingId }) => listingId}
      renderRow={(position) => (
        <ActiveBidCard
          position={position}
          canPlaceBid={canPlaceBid}
          onRefresh={load.reload}
          onOpen={() => {
            if (position.auctionId) navigation.navigate('AuctionDeepLink', { auctionId: position.auctionId });
          }}
        />
      )}
      contentContainerStyle={{ paddingBottom }}
      header={
        <>
          {canManageOffers ? (
            <Chips
              label="Bids and offers"
              chips={tabs}
              chosen="bids"
              onChoose={(chosen) => {
                if (chosen === 'offers') navigation.navigate('DealerMyOffers', { fromBidsOffers: true });
              }}
            />
          ) : null}
          {data && (count > 0 || !load.error) ? (
            <AppText kind="note" aria-live="polite">
              {`${pluralize(count, 'active auction bid')}.`}
            </AppText>
          ) : null}
        </>
      }
      empty={{
        icon: 'hammer-outline',
        title: 'No Current Auction Bids',
        subtitle:
          'When you place a bid on a live auction, that vehicle will appear here until the auction ends.',
        ctaLabel: 'Browse Live Auctions',
        onCtaPress: onBrowseLive,
        accent: true,
      }}
      footer={
        <Button
          size="sm"
          variant="ghost"
          fullWidth
          label="View all bid history and cancellation options"
          onPress={() => navigation.navigate('BuyerBids')}
        />
      }
    />
  );
}
