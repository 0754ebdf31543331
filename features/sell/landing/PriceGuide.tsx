/*
 * Shows a finished valuation as two priced options, auction and retail, each with a button that
 * starts a listing of that type. The amounts come from the guide, while the caption comes from the
 * form fields. `PriceCard` draws the shared layout, and each option passes in its colours and its
 * own button.
 */
import { StyleSheet, View } from 'react-native';
import { formatPounds } from '@/core/formats';
import type { ListingType } from '@/data/listings/apiListing';
import type { VehicleValuation } from '@/features/sell/valuation/vehicleValuation';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { cardTint } from '@/ui/cardTint';
import { Colors } from '@/ui/colors';
import { type IconName, Ionicons } from '@/ui/icons';
import { Radius } from '@/ui/tokens';
import type { LandingField } from './sellLanding';

interface PriceGuideProps {
  guide: VehicleValuation;
  /**
   * The raw text of the form, which is why make and model are trimmed for the caption: `2018`, `'
   * Ford '` and `'Focus '` give "2018 Ford Focus". These should describe the same vehicle as
   * `guide`, because nothing here compares them.
   */
  fields: Record<LandingField, string>;
  onStart: (listingType: ListingType) => void;
}

/**
 * The two options read different parts of the guide: the auction shows `auction.marketValue`, the
 * retail listing `retail.suggestedAsking`.
 */
export const PriceGuide = ({ guide, fields: { year, make, model }, onStart }: PriceGuideProps) => (
  <View style={styles.guide}>
    <AppText kind="caption">{`${year} ${make.trim()} ${model.trim()}`}</AppText>
    <AppText kind="section">How would you like to sell?</AppText>
    <AppText kind="note">
      Two selling options for the same vehicle. Choose either route below — all verified registration and MOT
      details will follow into your listing.
    </AppText>
    <PriceCard
      icon="hammer-outline"
      title="Dealer Auction · FREE"
      label="Estimated dealer auction value"
      amount={guide.auction.marketValue}
      note="Verified dealers bid. You choose your reserve. Free seller listing."
      colors={auctionColors}
    >
      <Button fullWidth label="Choose Free Auction" onPress={() => onStart('AUCTION')} />
    </PriceCard>
    <PriceCard
      icon="pricetag-outline"
      title="Retail Listing · £1"
      label="Suggested retail asking price"
      amount={guide.retail.suggestedAsking}
      note="Advertise directly to retail buyers. One-time £1 listing fee."
      colors={retailColors}
    >
      <Button
        fullWidth
        variant="outline"
        label="Choose £1 Retail"
        textStyle={{ color: Colors.infoLight }}
        onPress={() => onStart('CLASSIFIED')}
        style={{ borderColor: Colors.infoBlue }}
      />
    </PriceCard>
    <AppText kind="fact">
      Prices are estimates, not guaranteed sale prices. Condition, specification and demand affect the final
      sale. You may edit your price in the listing form.
    </AppText>
  </View>
);

/**
 * These constants and `PriceCard` are declared below `PriceGuide`, which works because it reads
 * them when it renders, after the module has loaded. Using them in top-level code further up would
 * throw.
 */
const auctionColors = { color: Colors.accent, backgroundColor: cardTint(Colors.accentAlpha05) };
const retailColors = { color: Colors.infoBlue, backgroundColor: cardTint(Colors.infoBlueAlpha06) };

interface PriceCardProps {
  icon: IconName;
  title: string;
  label: string;
  amount: number;
  note: string;
  /**
   * Both colour sets have this shape. `color` is used for the border and the icon, so they match.
   */
  colors: typeof auctionColors;
  /**
   * The option's button, placed below the note. The caller supplies it because the two differ in
   * variant and colour.
   */
  children: React.ReactNode;
}

/**
 * Formats the amount as pounds itself, so callers pass a plain number.
 */
const PriceCard = ({ icon, title, label, amount, note, colors, children }: PriceCardProps) => (
  <View style={[styles.card, { borderColor: colors.color, backgroundColor: colors.backgroundColor }]}>
    <View style={styles.title}>
      <Ionicons name={icon} size={20} color={colors.color} />
      <AppText kind="cardTitle" style={styles.name}>
        {title}
      </AppText>
    </View>
    <View>
      <AppText kind="price">{formatPounds(amount)}</AppText>
      <AppText kind="fact">{label}</AppText>
    </View>
    <AppText kind="note">{note}</AppText>
    {children}
  </View>
);

/**
 * `flex: 1` on the name lets a long title wrap beside the icon instead of pushing past the card's
 * edge.
 */
const styles = StyleSheet.create({
  guide: { gap: 12, paddingTop: 16, borderTopWidth: 1, borderTopColor: Colors.border },
  card: { gap: 12, padding: 14, borderWidth: 1, borderRadius: Radius.inline },
  title: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  name: { flex: 1 },
});
