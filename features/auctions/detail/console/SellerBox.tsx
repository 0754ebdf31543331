/*
 * Tells the seller how many bids there are and how the highest one compares with the reserve. What
 * else appears depends on permissions: `may.closeAuction` adds the button to close, and
 * `canManageAuction` chooses between the badge for a met reserve and a note on why the viewer
 * can't act.
 */
import { StyleSheet, View } from 'react-native';
import { formatPounds, pluralize } from '@/core/formats';
import type { LiveAuction } from '@/features/auctions/detail/useAuction';
import { Badge } from '@/ui/Badge';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { ConsoleNote } from './ConsoleNote';
import { accessStatusText } from './consoleRules';

/** Shows sellers the state of their running auction. With permission, they can close it until the reserve is met. */
export function SellerBox({ live }: { live: LiveAuction }) {
  const { auction, bidRows, reserveMet, highestBid, canManageAuction, viewer, may, selling } = live;
  // Count `bidRows`, not `auction.listing.bids`, which doesn't change with socket events.
  const count = bidRows.length;
  // `reservePrice` is converted because an auction can hold its prices as text, whereas
  // `highestBid` is already a number.
  const reserve = reserveMet
    ? `Reserve met — current bid ${formatPounds(highestBid, 'asGiven')}`
    : `Reserve not yet met — need ${formatPounds(Number(auction.reservePrice), 'asGiven')}`;
  return (
    <>
      <View style={styles.row}>
        <View style={styles.note}>
          <ConsoleNote
            icon={reserveMet ? 'shield-checkmark' : 'shield-outline'}
            color={reserveMet ? Colors.success : Colors.warning}
            title={`You are the seller · ${pluralize(count, 'bid')}`}
            text={reserve}
          />
        </View>
        {may.closeAuction ? (
          <Button
            size="sm"
            variant="outline"
            label="CLOSE NOW"
            loading={selling.closingAuction}
            onPress={() => void selling.closeAuctionEarly()}
          />
        ) : null}
        {canManageAuction && reserveMet ? <Badge tone="good">RUNNING TO END</Badge> : null}
      </View>
      {canManageAuction ? null : (
        <ConsoleNote
          icon="eye-outline"
          color={Colors.infoBlue}
          title={
            accessStatusText(viewer) ??
            'You can monitor this dealership auction, but your role cannot change or close it.'
          }
        />
      )}
    </>
  );
}

/**
 * The note asks for a width of 180 and grows from there. If the button or badge doesn't fit beside
 * it, `flexWrap` moves it to the next line.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  note: { flexGrow: 1, flexShrink: 1, flexBasis: 180 },
});
