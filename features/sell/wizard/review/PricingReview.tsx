import { StyleSheet, View } from 'react-native';
import { formatPounds, parseAmount } from '@/core/formats';
import { getPackage } from '@/features/sell/shared/listingPackages';
import { DVLAField } from '@/features/sell/wizard/fields/DVLAField';
import { useSellForm } from '@/features/sell/wizard/useSellWizard';
import { AppText } from '@/ui/AppText';
import { ReviewSection } from './ReviewSection';

/** Returns "£12,500", or "—" if there is no price. */
const formatPrice = (input: string): string => formatPounds(parseAmount(input) || null, 'asGiven');

export function PricingReview() {
  const isAuction = useSellForm((form) => form.listingType === 'AUCTION');
  const price = useSellForm((form) => formatPrice(form.price));
  const priceMin = useSellForm((form) => formatPrice(form.priceMin));
  const listingPackage = getPackage(useSellForm((form) => form.badgeTier));
  return (
    <ReviewSection title="Pricing" step="PRICING">
      <View style={styles.prices}>
        {isAuction ? null : <DVLAField label="LOWER (MIN)" value={priceMin} />}
        <View style={styles.price}>
          <AppText kind="caption">{isAuction ? 'ESTIMATED MARKET VALUE' : 'ASKING PRICE'}</AppText>
          <AppText kind="price">{price}</AppText>
        </View>
      </View>
      <View style={styles.badge}>
        <AppText kind="caption">BADGE</AppText>
        <AppText
          kind="rowTitle"
          style={{ color: listingPackage.accent }}
        >{`${listingPackage.label} — ${listingPackage.price}`}</AppText>
      </View>
    </ReviewSection>
  );
}

const styles = StyleSheet.create({
  prices: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12, rowGap: 16 },
  price: { flexGrow: 1, flexBasis: 115, gap: 4 },
  badge: { gap: 4 },
});
