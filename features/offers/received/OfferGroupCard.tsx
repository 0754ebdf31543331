/*
 * Draws one vehicle as a pressable header, followed by a `ReceivedOfferCard` for each of its
 * offers while the group is open. The open state lives in the parent: `isOpen` comes in, and a
 * press only calls `onToggle`. The `offers` object isn't used for the header. It is passed on
 * unchanged, so that the cards can reply, open sheets and ask which offers are busy.
 */
import { StyleSheet, View } from 'react-native';
import { pluralize } from '@/core/formats';
import { listingStatusBadge } from '@/data/listings/listingStatus';
import { AppText } from '@/ui/AppText';
import { Badge } from '@/ui/Badge';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { MediaRow } from '@/ui/MediaRow';
import { Photo } from '@/ui/Photo';
import { Pressable } from '@/ui/Pressable';
import { Radius } from '@/ui/tokens';
import { ReceivedOfferCard } from './ReceivedOfferCard';
import type { OfferGroup } from './receivedOffers';
import type { ReceivedOffers } from './useReceivedOffers';

/**
 * `group.offers` is the list of offers to show, while `offers` is the result of
 * `useReceivedOffers`, with its actions and sheets.
 */
interface OfferGroupCardProps {
  group: OfferGroup;
  isOpen: boolean;
  onToggle: () => void;
  offers: ReceivedOffers;
}

/** A vehicle with its offers. */
export const OfferGroupCard = ({ group, isOpen, onToggle, offers }: OfferGroupCardProps) => (
  <View style={styles.group}>
    <Card>
      <Pressable
        role="button"
        aria-label={`Offers for ${group.title}`}
        aria-expanded={isOpen}
        onPress={onToggle}
        style={styles.header}
      >
        <MediaRow
          picture={<Photo uri={group.photo} style={styles.photo} />}
          trailing={
            <Ionicons name={isOpen ? 'chevron-down' : 'chevron-forward'} size={20} color={Colors.textMuted} />
          }
        >
          <View style={styles.texts}>
            <AppText kind="rowTitle" style={styles.title}>
              {group.title}
            </AppText>
            <AppText kind="fact">{pluralize(group.offers.length, 'total offer').toUpperCase()}</AppText>
            <GroupBadge group={group} />
          </View>
        </MediaRow>
      </Pressable>
    </Card>
    {isOpen
      ? group.offers.map((offer) => <ReceivedOfferCard key={offer.id} offer={offer} offers={offers} />)
      : null}
  </View>
);

/** Shows how many offers need a reply, or else the status of a vehicle that isn't for sale. */
function GroupBadge({ group: { pendingCount, offers } }: Pick<OfferGroupCardProps, 'group'>) {
  // Pending offers win over the listing status: a count of 2 gives "2 awaiting reply", and the
  // status is then not looked at.
  if (pendingCount > 0) return <Badge tone="waiting">{`${pendingCount} awaiting reply`}</Badge>;
  // Grouped offers share a listing, so the first one stands for all. With no offers or no listing,
  // the status is undefined and no badge appears.
  const status = offers[0]?.listing?.status;
  if (!status || status === 'ACTIVE') return null;
  const { label, tone } = listingStatusBadge({ status });
  return <Badge tone={tone}>{label}</Badge>;
}

const styles = StyleSheet.create({
  group: { gap: 8 },
  header: { padding: 12 },
  photo: { alignSelf: 'flex-start', width: 64, height: 48, borderRadius: Radius.chip },
  texts: { gap: 4 },
  title: { textTransform: 'uppercase' },
});
