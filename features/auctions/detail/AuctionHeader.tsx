/*
 * Renders the bar at the top of an auction screen: the lot's title, badges for its phase, a dot
 * for the state of the live connection and a share button. The title and the sharing need only
 * `listing`, so the bar also works while `live` is undefined; the badges and the dot are then left
 * out. `live` passes its phase to `PhaseBadge` and its connection to `ConnectionDot`, and neither
 * holds state of its own.
 */
import { StyleSheet, View } from 'react-native';
import type { ListingParam } from '@/data/auctions/auctionsApi';
import { ListingText } from '@/features/vehicle/shared/cards/ListingText';
import { shareVehicle } from '@/features/vehicle/shared/sharing/shareVehicle';
import { BackBar } from '@/navigation/layouts/BackBar';
import { Badge } from '@/ui/Badge';
import { Colors } from '@/ui/colors';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { Radius } from '@/ui/tokens';
import type { AuctionPhase } from './auctionRules';
import { lotTitle } from './lotTitle';
import type { LiveAuction } from './useAuction';

interface AuctionHeaderProps {
  listing: ListingParam;
  /** `undefined` if the auction isn't loaded. */
  live: LiveAuction | undefined;
}

export function AuctionHeader({ listing, live }: AuctionHeaderProps) {
  // The same title goes to the heading and to `shareVehicle`, so what is shared matches what is on
  // screen.
  const title = lotTitle(live?.auction, listing);
  return (
    <BackBar>
      <View style={styles.texts}>
        <ListingText
          kind="rowTitle"
          role="heading"
          aria-level={1}
          numberOfLines={1}
          adjustsFontSizeToFit
          minimumFontScale={0.8}
          maxFontSizeMultiplier={1.4}
          selectable={false}
        >
          {title}
        </ListingText>
        {live ? (
          <View style={styles.badges}>
            <PhaseBadge phase={live.phase} />
            {live.antiSnipeActive ? (
              <Badge tone="waiting" icon={<Ionicons name="flash" size={10} color={Colors.warningLight} />}>
                ANTI-SNIPE
              </Badge>
            ) : null}
          </View>
        ) : null}
      </View>
      {live ? <ConnectionDot connection={live.connection} /> : null}
      <IconButton
        accessibilityLabel="Share this auction"
        icon={<Ionicons name="share-social-outline" size={22} color={Colors.textPrimary} />}
        onPress={() => void shareVehicle({ id: listing.id, title, type: 'AUCTION' }, listing.auctionId)}
      />
    </BackBar>
  );
}

function PhaseBadge({ phase }: { phase: AuctionPhase }) {
  switch (phase) {
    case 'scheduled':
      return <Badge tone="planned">SCHEDULED</Badge>;
    case 'ended':
      return <Badge tone="over">ENDED</Badge>;
    case 'cancelled':
      return <Badge tone="failed">CANCELLED</Badge>;
    // Covers both `biddingOpen` and `awaitingResult`. With an end time of 13:00 and a status that
    // is still "ACTIVE" at 13:01, the badge stays on LIVE until the status changes. A phase added
    // to `AuctionPhase` would also land here unless it gets its own case.
    default:
      return (
        <Badge kind="dark" icon={<View style={styles.liveDot} />} style={styles.live}>
          LIVE
        </Badge>
      );
  }
}

/**
 * `ConnectionDot` looks up its entry without a fallback, so each possible value of `connection`
 * needs a key here.
 */
const connectionStates = {
  opening: { color: Colors.textDisabled, label: 'Connecting to live updates' },
  live: { color: Colors.accentGreen, label: 'Live updates are on' },
  lost: { color: Colors.accent, label: 'Live updates are off' },
};

/**
 * Colour is the dot's only visible signal, so the label carries the same information to screen
 * readers.
 */
const ConnectionDot = ({ connection }: Pick<LiveAuction, 'connection'>) => (
  <View
    role="img"
    aria-label={connectionStates[connection].label}
    style={[styles.dot, { backgroundColor: connectionStates[connection].color }]}
  />
);

const styles = StyleSheet.create({
  texts: { flex: 1, gap: 4 },
  badges: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6 },
  live: { borderColor: Colors.accent, backgroundColor: Colors.accent },
  liveDot: { width: 6, height: 6, borderRadius: Radius.pill, backgroundColor: Colors.onAccent },
  dot: { width: 8, height: 8, marginHorizontal: 2, borderRadius: Radius.pill },
});
