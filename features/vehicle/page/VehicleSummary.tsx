/*
 * Gives the first impression of a vehicle: badges, name, place, sale status, price and an
 * estimated monthly payment. The estimate is worked out from the price and the finance terms on
 * each render, so it follows changes made in the calculator further down the page. Optional values
 * are checked one by one, and a row without content is not rendered.
 */
import { StyleSheet, View } from 'react-native';
import { formatCount, formatPrice } from '@/core/formats';
import type { CarListing } from '@/data/listings/carListing';
import { ifSpecified } from '@/data/listings/vehicleCodes';
import { vehicleDisplayName } from '@/data/listings/vehicleName';
import { ListingText } from '@/features/vehicle/shared/cards/ListingText';
import { PhotoBadge } from '@/features/vehicle/shared/cards/PhotoBadge';
import { Badge } from '@/ui/Badge';
import { Colors } from '@/ui/colors';
import { type IconName, Ionicons } from '@/ui/icons';
import { calcMonthlyPayment, type FinanceTerms } from './monthlyPayment';
import { statusNotice } from './vehicleRules';

interface VehicleSummaryProps {
  vehicle: CarListing;
  /**
   * Owned by the page and shared with the finance calculator, so that both work with the same
   * terms.
   */
  terms: FinanceTerms;
}

export function VehicleSummary({ vehicle, terms }: VehicleSummaryProps) {
  const { variant, location, price, bannerLabel, status } = vehicle;
  // Goes through the helper first, so that the test below sees its result and not the raw colour
  // from the listing.
  const colour = ifSpecified(vehicle.colour);
  // Also covers a listing that was not found, which the page gives the status WITHDRAWN.
  const notice = statusNotice(status);
  // The badge row needs at least one badge, as an empty row would still add a gap of 12. A notice
  // is red for a sold vehicle and in the warning colour otherwise. The estimate and its footnote
  // depend on the same price check, so the asterisk always has its explanation: a payment of 249.6
  // reads “Est. £250/mo*”, and with a price of null or 0 both are gone.
  return (
    <View style={styles.summary}>
      {colour || vehicle.isSellerVerified || bannerLabel ? (
        <View style={styles.badges}>
          {colour ? <ListingText kind="caption">{colour}</ListingText> : null}
          {vehicle.isSellerVerified ? <Badge tone="good">✓ VERIFIED</Badge> : null}
          {bannerLabel ? <PhotoBadge variant="blue" label={bannerLabel} /> : null}
        </View>
      ) : null}
      <View style={styles.names}>
        <ListingText kind="pageTitle">{vehicleDisplayName(vehicle)}</ListingText>
        {variant ? <ListingText>{variant}</ListingText> : null}
        {location ? <IconLine icon="location-outline" text={location} /> : null}
      </View>
      {notice ? (
        <IconLine
          icon={notice.icon}
          text={notice.text}
          color={notice.isSold ? Colors.errorLight : Colors.warningLight}
        />
      ) : null}
      <View style={styles.names}>
        <View style={styles.prices}>
          <ListingText kind="price">{formatPrice(price)}</ListingText>
          {price ? (
            <ListingText kind="rowTitle" style={styles.monthly}>
              {`Est. £${formatCount(Math.round(calcMonthlyPayment(price, terms)))}/mo*`}
            </ListingText>
          ) : null}
        </View>
        {price ? (
          <ListingText kind="fact">
            *Illustrative monthly estimate only, not a finance offer. Terms and eligibility may vary.
          </ListingText>
        ) : null}
      </View>
    </View>
  );
}

interface IconLineProps {
  icon: IconName;
  text: string;
  /**
   * Optional, since the location keeps the muted default and only the status notice brings its own
   * colour.
   */
  color?: string;
}

/**
 * One colour goes to both the icon and the text, which keeps them matched. It comes last in the
 * style list, so it wins over a colour set before it.
 */
const IconLine = ({ icon, text, color = Colors.textMuted }: IconLineProps) => (
  <View style={styles.iconLine}>
    <Ionicons name={icon} size={16} color={color} />
    <ListingText kind="note" style={[styles.iconText, { color }]}>
      {text}
    </ListingText>
  </View>
);

/**
 * Price and estimate differ in size, so they are aligned by their baseline. On a narrow screen the
 * estimate wraps below the price.
 */
const styles = StyleSheet.create({
  summary: { gap: 12 },
  badges: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  names: { gap: 4 },
  iconLine: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  iconText: { flexShrink: 1 },
  prices: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 12 },
  monthly: { color: Colors.textSecondary },
});
