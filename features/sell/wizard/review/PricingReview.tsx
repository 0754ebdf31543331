import { StyleSheet, View } from 'react-native';
import { formatPounds, readAmount } from '@/core/formats';
import { packageOf } from '@/features/sell/offered/listingPackages';
import { DVLAField } from '@/features/sell/wizard/fields/DVLAField';
import { useSellForm } from '@/features/sell/wizard/useSellWizard';
import { Words } from '@/ui/Words';
import { ReviewSection } from './ReviewSection';

/** "£12,500"; nothing for a price that isn't set. */
const asPrice = (typed: string): string => formatPounds(readAmount(typed) || null, 'asGiven');

export function PricingReview() {
  const isAuction = useSellForm((form) => form.listingType === 'AUCTION');
  const price = useSellForm((form) => asPrice(form.price));
  const priceMin = useSellForm((form) => asPrice(form.priceMin));
  const offer = packageOf(useSellForm((form) => form.badgeTier));
  return (
    <ReviewSection title="Pricing" step="PRICING">
      <View style={styles.prices}>
        {isAuction ? null : <DVLAField label="LOWER (MIN)" value={priceMin} />}
        <View style={styles.price}>
          <Words kind="caption">{isAuction ? 'ESTIMATED MARKET VALUE' : 'ASKING PRICE'}</Words>
          <Words kind="price">{price}</Words>
        </View>
      </View>
      <View style={styles.badge}>
        <Words kind="caption">BADGE</Words>
        <Words kind="rowTitle" style={{ color: offer.accent }}>{`${offer.label} — ${offer.price}`}</Words>
      </View>
    </ReviewSection>
  );
}

const styles = StyleSheet.create({
  prices: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12, rowGap: 16 },
  price: { flexGrow: 1, flexBasis: 115, gap: 4 },
  badge: { gap: 4 },
});
