/*
 * Shows the price fields of an auction: reserve, opening bid, minimum increment and optional Buy
 * It Now price. The auction value derived from the form drives the guidance, giving the suggested
 * reserve range and the opening bid. While that value is 0, the section shows general text instead
 * of amounts. The seller types the other prices, but can only read the opening bid.
 */
import { StyleSheet, View } from 'react-native';
import { formatPounds } from '@/core/formats';
import { getAuctionOpeningBid, getAuctionReserveGuide } from '@/data/auctions/auctionPriceRules';
import { Field } from '@/features/sell/wizard/fields/Field';
import { FormTextField } from '@/features/sell/wizard/fields/FormTextField';
import { SectionBox } from '@/features/sell/wizard/fields/SectionBox';
import { SL } from '@/features/sell/wizard/fields/SL';
import { useSellForm } from '@/features/sell/wizard/useSellWizard';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { StatusNote } from '@/ui/StatusNote';
import { getAuctionValue, getFormReserveRisk } from './auctionTerms';

export function AuctionPriceSection() {
  const value = useSellForm(getAuctionValue);
  // Computed even without a value, as the hint uses `low` and `high` only when `value` is above 0.
  const { low, high } = getAuctionReserveGuide(value);
  return (
    <SectionBox title="Auction Pricing" accent={Colors.warning}>
      <FormTextField
        required
        name="reservePrice"
        label="RESERVE PRICE (£)"
        prefix="£"
        placeholder="Minimum you'll accept"
        keyboardType="number-pad"
        hint={
          value > 0
            ? `The auction normally completes at reserve. Suggested range: ${formatPounds(low, 'asGiven')}–${formatPounds(high, 'asGiven')}.`
            : 'The auction must reach this price for the sale to complete.'
        }
      />
      <ReserveNote />
      <OpeningBidField value={value} />
      <FormTextField
        required
        name="minIncrement"
        label="MINIMUM BID INCREMENT (£)"
        prefix="£"
        placeholder="e.g. 100"
        keyboardType="number-pad"
        hint="Each subsequent bid must raise the price by at least this amount."
      />
      <FormTextField
        name="buyItNowPrice"
        label="BUY IT NOW PRICE (£)"
        prefix="£"
        placeholder="Leave blank to disable"
        keyboardType="number-pad"
        hint="Optional — lets a buyer request an immediate purchase at this price. The seller must confirm before the auction ends."
      />
    </SectionBox>
  );
}

/**
 * Warns about the reserve as the form changes. No risk shows nothing, "high" shows the stronger
 * note about limited dealer bidding, and any other risk shows the milder note about the suggested
 * range.
 */
function ReserveNote() {
  const reserveRisk = useSellForm(getFormReserveRisk);
  if (!reserveRisk) return null;
  return reserveRisk === 'high' ? (
    <StatusNote
      tone="failed"
      icon="warning-outline"
      text="Your reserve is at or above the Dealer Auction Value. Dealer bidding may be very limited."
    />
  ) : (
    <StatusNote
      tone="waiting"
      icon="warning-outline"
      text="Your reserve is above Velostra’s suggested range and may reduce bidding."
    />
  );
}

/**
 * Displays the opening bid calculated from `value` and offers no input for it. It is still wrapped
 * in `Field` under the name `startingBid`, so that a validation error for this answer appears next
 * to the amount. Without a value there is nothing to calculate from, so a prompt takes the place
 * of the price.
 */
const OpeningBidField = ({ value }: { value: number }) => (
  <Field name="startingBid">
    {({ error }) => (
      <View style={styles.bid}>
        <SL label="OPENING BID (£)" />
        {value > 0 ? (
          <AppText kind="price">{formatPounds(getAuctionOpeningBid(value), 'asGiven')}</AppText>
        ) : (
          <AppText>Set market value first</AppText>
        )}
        <AppText kind="note">
          Velostra sets this automatically at 70% of your Dealer Auction Value, giving verified traders room
          to enter the bidding competitively.
        </AppText>
        {error ? <AppText kind="error">{error}</AppText> : null}
      </View>
    )}
  </Field>
);

const styles = StyleSheet.create({ bid: { gap: 6 } });
