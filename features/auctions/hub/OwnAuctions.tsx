import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { pluralize } from '@/core/formats';
import type { UseLoadResult } from '@/core/loading/useLoad';
import { useLatestPassedTime } from '@/core/useNow';
import type { Auction, AuctionStatus } from '@/data/auctions/auctionsApi';
import { auctionStatusBadge, auctionTitle } from '@/data/auctions/auctionTexts';
import { usePageBottomPadding } from '@/navigation/tabs/tabBarMetrics';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { FigureTiles } from '@/ui/FigureTiles';
import { ListFrame } from '@/ui/ListFrame';
import { StatusNote } from '@/ui/StatusNote';
import { auctionDateText, needsNextStep, saleProgress, statusName } from './hubRules';
import { LotRow } from './LotRow';

export function OwnAuctions({ load }: { load: UseLoadResult<Auction[]> }) {
  const navigation = useNavigation();
  const paddingBottom = usePageBottomPadding();
  const { data: auctions = [], error } = load;
  const now = useLatestPassedTime(auctions.map(({ startTime }) => Date.parse(startTime)));
  const openMyAuctions = () => navigation.navigate('SellerAuctions');
  const dueCount = auctions.filter(needsNextStep).length;
  const countWithStatus = (status: AuctionStatus) =>
    `${auctions.filter((auction) => auction.status === status).length}`;
  const isLoaded = !load.loading && !error;

  const renderAuction = (auction: Auction) => {
    const { listing } = auction;
    const title = auctionTitle(auction);
    const statusText = statusName(auction);
    const progress = saleProgress(auction);
    return (
      <LotRow
        photo={listing?.images?.[0]}
        title={title}
        badge={{ ...auctionStatusBadge(auction), label: statusText }}
        accessibilityLabel={`${title}, ${statusText}. Manage auction`}
        action="View auction management and results"
        onPress={openMyAuctions}
      >
        <AppText kind="fact">{`${listing?.vrm || 'PRIVATE'} · ${auctionDateText(auction, now)}`}</AppText>
        {progress ? <AppText kind="fact">{progress}</AppText> : null}
      </LotRow>
    );
  };

  return (
    <ListFrame
      cards
      title="My Auctions"
      load={load}
      items={auctions}
      keyExtractor={({ id }) => id}
      renderRow={renderAuction}
      contentContainerStyle={{ paddingBottom }}
      header={
        <>
          <View style={styles.buttons}>
            <Button
              size="sm"
              label="Create Auction"
              onPress={() => navigation.navigate('SellerAuctions', { openCreate: true })}
              style={styles.button}
            />
            <Button
              size="sm"
              variant="outline"
              label="Manage Auctions"
              onPress={openMyAuctions}
              style={styles.button}
            />
          </View>
          {isLoaded && dueCount > 0 ? (
            <StatusNote
              tone="waiting"
              icon="alert-circle-outline"
              text={`${pluralize(dueCount, 'auction')} may need a next step. Open My Auctions to review funds confirmation, inspection and handover.`}
              onPress={openMyAuctions}
            />
          ) : null}
          {isLoaded ? (
            <FigureTiles
              tiles={[
                { label: 'My Auctions', value: `${auctions.length}` },
                { label: 'Live', value: countWithStatus('ACTIVE') },
                { label: 'Scheduled', value: countWithStatus('SCHEDULED') },
                { label: 'Ended', value: countWithStatus('ENDED') },
              ]}
            />
          ) : null}
        </>
      }
      empty={{
        icon: 'hammer-outline',
        title: 'No auctions yet',
        subtitle: 'Your own auctions will appear here. Use Live Auctions to find vehicles to bid on.',
      }}
    />
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  button: { flexGrow: 1 },
});
