import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { IconTile } from '@/ui/IconTile';
import { Pressable } from '@/ui/Pressable';
import { Radius } from '@/ui/tokens';
import { cardActionText, cardHint, isServiceAvailable, type Offer } from './landingRules';
import type { ServiceCard } from './serviceCards';

interface ServiceCardViewProps {
  card: ServiceCard;
  offer: Offer;
  onPress: () => void;
}

/** One service with what a press leads to. */
export function ServiceCardView({ card, offer, onPress }: ServiceCardViewProps) {
  const isEnabled = isServiceAvailable(offer, card.flag);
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
        <AppText kind="cardTitle" role="none">
          {card.title}
        </AppText>
        <AppText>{card.desc}</AppText>
        <AppText kind="fact">{card.detail}</AppText>
        <AppText kind={isEnabled ? 'link' : 'note'} style={styles.action}>
          {isEnabled ? `${cardActionText(card, offer)} →` : cardActionText(card, offer)}
        </AppText>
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
