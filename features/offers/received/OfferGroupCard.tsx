import { StyleSheet, View } from 'react-native';
import { Badge } from '@/ui/Badge';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Photo } from '@/ui/Photo';
import { Pressable } from '@/ui/Pressable';
import { Radius } from '@/ui/tokens';
import { Words } from '@/ui/Words';
import { ReceivedOfferCard } from './ReceivedOfferCard';
import type { OfferGroup } from './receivedOffers';
import type { ReceivedOffers } from './useReceivedOffers';

interface OfferGroupCardProps {
  group: OfferGroup;
  isOpen: boolean;
  onToggle: () => void;
  offers: ReceivedOffers;
}

/** One vehicle with all that has been offered for it. */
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
        <Photo uri={group.photo} style={styles.photo} />
        <View style={styles.texts}>
          <Words kind="rowTitle" style={styles.title}>
            {group.title}
          </Words>
          <Words kind="fact">{`${group.offers.length} TOTAL OFFERS`}</Words>
          {group.waiting > 0 ? <Badge tone="waiting">{`${group.waiting} to answer`}</Badge> : null}
        </View>
        <Ionicons name={isOpen ? 'chevron-down' : 'chevron-forward'} size={20} color={Colors.textMuted} />
      </Pressable>
    </Card>
    {isOpen
      ? group.offers.map((offer) => <ReceivedOfferCard key={offer.id} offer={offer} offers={offers} />)
      : null}
  </View>
);

const styles = StyleSheet.create({
  group: { gap: 8 },
  header: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12 },
  photo: { width: 64, height: 48, borderRadius: Radius.chip },
  texts: { flex: 1, gap: 4 },
  title: { textTransform: 'uppercase' },
});
