import { StyleSheet, View } from 'react-native';
import { Colors } from '@/ui/colors';
import { IconTile } from '@/ui/IconTile';
import { Pressable } from '@/ui/Pressable';
import { Radius } from '@/ui/tokens';
import { Words } from '@/ui/Words';
import { cardHint, cardLine, isOffered, type Offer } from './landingRules';
import type { ServiceCard } from './serviceCards';

interface ServiceCardViewProps {
  card: ServiceCard;
  offer: Offer;
  onPress: () => void;
}

/** One service with what a press leads to. */
export function ServiceCardView({ card, offer, onPress }: ServiceCardViewProps) {
  const isEnabled = isOffered(offer, card.flag);
  return (
    <Pressable
      role="button"
      aria-label={card.cta}
      accessibilityHint={cardHint(card, offer)}
      disabled={!isEnabled}
      onPress={onPress}
      style={styles.card}
    >
      <IconTile icon={card.icon} />
      <View style={styles.texts}>
        <Words kind="cardTitle" role="none">
          {card.title}
        </Words>
        <Words>{card.desc}</Words>
        <Words kind="fact">{card.detail}</Words>
        <Words kind={isEnabled ? 'link' : 'note'} style={styles.action}>
          {isEnabled ? `${cardLine(card, offer)} →` : cardLine(card, offer)}
        </Words>
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  card: {
    flexGrow: 1,
    flexDirection: 'row',
    gap: 14,
    padding: 16,
    borderWidth: 1,
    borderColor: Colors.border,
    borderRadius: Radius.card,
    backgroundColor: Colors.bgCard,
  },
  texts: { flex: 1, gap: 4 },
  action: { marginTop: 4 },
});
