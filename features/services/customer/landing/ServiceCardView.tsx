/*
 * Renders one service as a single pressable card with an icon, texts and an action line. The rules
 * in `landingRules` decide from the card and the availability state whether it can be pressed,
 * what the last line says and which hint a screen reader gets.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { IconTile } from '@/ui/IconTile';
import { Pressable } from '@/ui/Pressable';
import { Radius } from '@/ui/tokens';
import { type AvailabilityState, cardActionText, cardHint, isServiceAvailable } from './landingRules';
import type { ServiceCard } from './serviceCards';

interface ServiceCardViewProps {
  card: ServiceCard;
  availabilityState: AvailabilityState;
  onPress: () => void;
}

export function ServiceCardView({ card, availabilityState, onPress }: ServiceCardViewProps) {
  // A card without a `flag` is enabled at once. One with a flag is disabled for a member until
  // availability has loaded, and its last line then reads 'Checking availability'.
  const isEnabled = isServiceAvailable(availabilityState, card.flag);
  // The arrow and link style appear on enabled cards only, so the reason for a disabled one
  // doesn't look like an action.
  return (
    <Pressable
      role="button"
      aria-label={card.cta}
      accessibilityHint={cardHint(card, availabilityState)}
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
          {isEnabled
            ? `${cardActionText(card, availabilityState)} →`
            : cardActionText(card, availabilityState)}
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
