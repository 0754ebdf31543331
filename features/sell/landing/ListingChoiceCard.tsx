/*
 * Presents one listing method as a large card that is a single button. The texts, icons and main
 * colours come from the `choice`, while the auction method also gets a badge, a note about who can
 * bid, a warning-coloured border and a reward stamp. Pressing the card calls `onPress`, and the
 * parent decides where that leads.
 */
import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Badge } from '@/ui/Badge';
import { cardTint } from '@/ui/cardTint';
import { Colors } from '@/ui/colors';
import { IconTile } from '@/ui/IconTile';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { StatusNote } from '@/ui/StatusNote';
import { Radius } from '@/ui/tokens';
import type { ListingChoice } from './listingChoices';

interface ListingChoiceCardProps {
  choice: ListingChoice;
  /**
   * Handles a press anywhere on the card. The row at the bottom that looks like a button is a
   * plain view without a handler.
   */
  onPress: () => void;
}

export function ListingChoiceCard({ choice, onPress }: ListingChoiceCardProps) {
  // `appearance` holds the colours that vary by choice. `onColor` is drawn on top of `color` in
  // the action row, so the two must contrast.
  const { method, title, action, description, benefits, appearance } = choice;
  // Decides the extras and the icon's tint. A choice with any other method gets the plain card
  // with the accent tint.
  const isAuction = method === 'AUCTION';
  // Each benefit's text is its React key, so a choice must not list the same text twice.
  return (
    <Pressable
      role="button"
      aria-label={action}
      onPress={onPress}
      style={[styles.card, isAuction && styles.auction]}
    >
      {isAuction ? (
        <Badge tone="waiting" style={styles.badge}>
          LIVE BIDDING
        </Badge>
      ) : null}
      <IconTile
        icon={appearance.icon}
        size={52}
        color={appearance.color}
        tint={isAuction ? Colors.warningAlpha12 : Colors.accentAlpha08}
      />
      <View style={styles.texts}>
        <AppText kind="section">{title}</AppText>
        <AppText>{description}</AppText>
      </View>
      {isAuction ? (
        <StatusNote
          tone="waiting"
          icon="shield-checkmark-outline"
          text="Only verified dealers can bid. Open to all registered sellers to list."
        />
      ) : null}
      <View style={styles.benefits}>
        {benefits.map((benefit) => (
          <View key={benefit} style={styles.benefit}>
            <Ionicons name="checkmark" size={18} color={appearance.checkColor} />
            <AppText kind="rowTitle" style={styles.text}>
              {benefit}
            </AppText>
          </View>
        ))}
      </View>
      <View style={[styles.action, { backgroundColor: appearance.color }]}>
        <AppText kind="rowTitle" style={[styles.actionText, { color: appearance.onColor }]}>
          {action}
        </AppText>
        <Ionicons name={appearance.actionIcon} size={18} color={appearance.onColor} />
      </View>
      {isAuction ? (
        <Image
          source={require('@/assets/images/auction-100-stamp.png')}
          accessible
          accessibilityLabel="£100 seller reward for a qualifying completed auction after approved handover"
          style={styles.stamp}
        />
      ) : null}
    </Pressable>
  );
}

/**
 * The stamp's position ties several numbers together. It is 116 wide and reaches 12 past the right
 * edge, so 104 lies inside the card; less the padding of 16, it covers 88 of the content, which is
 * the badge's right margin. It also rises 36 above the card, more than the auction margin of 24,
 * so the rest has to come from the parent's spacing. Change the size, offsets, padding and margins
 * together.
 */
const styles = StyleSheet.create({
  card: {
    gap: 16,
    padding: 16,
    borderWidth: 1,
    borderColor: Colors.border,
    borderRadius: Radius.card,
    backgroundColor: Colors.bgCard,
  },
  // Leaves room for the stamp, which extends above the card.
  auction: { marginTop: 24, borderColor: Colors.warning, backgroundColor: cardTint(Colors.warningAlpha05) },
  // Centres the badge in the space beside the stamp.
  badge: { alignSelf: 'center', marginRight: 88 },
  texts: { gap: 4 },
  benefits: { gap: 10 },
  benefit: { flexDirection: 'row', alignItems: 'flex-start', gap: 10 },
  text: { flex: 1 },
  action: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderRadius: Radius.inline,
  },
  actionText: { flexShrink: 1, textAlign: 'center' },
  stamp: {
    position: 'absolute',
    top: -36,
    right: -12,
    width: 116,
    height: 116,
    transform: [{ rotate: '12deg' }],
  },
});
