/*
 * Lists the two ways to sell as rows, and reports the chosen listing type through `onStart`. It
 * has no state and does no navigation of its own; the landing screen supplies the handler, which
 * adds the prefill.
 */
import { StyleSheet, View } from 'react-native';
import type { ListingType } from '@/data/listings/apiListing';
import { AppText } from '@/ui/AppText';
import { cardTint } from '@/ui/cardTint';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { Radius } from '@/ui/tokens';

/**
 * `as const` keeps `listingType` and `icon` as literals, so they fit the `ListingType` that
 * `onStart` takes and the icon names, without a cast. The order here is the order on screen.
 */
const methods = [
  {
    listingType: 'AUCTION',
    icon: 'hammer-outline',
    title: 'FREE Dealer Auction',
    text: '£0 listing fee · Qualifying successful auction sales may earn £100 after approved handover',
  },
  {
    listingType: 'CLASSIFIED',
    icon: 'pricetag-outline',
    title: '£1 Retail Listing',
    text: 'Advertise directly to buyers · No retail buyer fee',
  },
] as const;

/** Shown while there is no valuation. With a valuation, `PriceGuide` shows its own buttons. */
export const SellingMethodPicker = ({ onStart }: { onStart: (listingType: ListingType) => void }) => (
  <View style={styles.section}>
    <AppText kind="section">Choose how to sell</AppText>
    {methods.map(({ listingType, icon, title, text }) => {
      // Highlights the auction with the accent colour on its border, background and icon. It
      // changes nothing about what a press does.
      const isAuction = listingType === 'AUCTION';
      return (
        <Pressable
          key={listingType}
          role="button"
          aria-label={`${title}, continue to listing`}
          onPress={() => onStart(listingType)}
          style={[styles.method, isAuction && styles.auction]}
        >
          <Ionicons name={icon} size={24} color={isAuction ? Colors.accent : Colors.textMuted} />
          <View style={styles.texts}>
            <AppText kind="cardTitle">{title}</AppText>
            <AppText kind="note">{text}</AppText>
          </View>
          <Ionicons name="chevron-forward" size={18} color={Colors.textMuted} />
        </Pressable>
      );
    })}
  </View>
);

/**
 * `flex: 1` gives the texts the width left between the two icons, so long text wraps and the
 * chevron stays at the right.
 */
const styles = StyleSheet.create({
  section: { gap: 12 },
  method: {
    minHeight: 72,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 14,
    padding: 16,
    borderWidth: 1,
    borderColor: Colors.border,
    borderRadius: Radius.card,
    backgroundColor: Colors.bgCard,
  },
  auction: { borderColor: Colors.accent, backgroundColor: cardTint(Colors.accentAlpha05) },
  texts: { flex: 1, gap: 4 },
});
