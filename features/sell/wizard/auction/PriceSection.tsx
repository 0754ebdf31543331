/*
 * Renders the pricing inputs of an auction listing inside one section box. One number taken from
 * the form, value, drives both the suggested reserve range and the opening bid shown, so the two
 * change together when it changes. ReserveNote reads its own risk from the form and takes no
 * props. The opening bid is displayed rather than typed, while the reserve, the minimum increment
 * and the optional buy-now price are text answers.
 */
import { StyleSheet, View } from 'react-native';
import { formatPounds } from '@/core/formats';
import { getAuctionOpeningBid, getAuctionReserveGuide } from '@/data/auctions/auctionPriceRules';
import { Field } from '@/features/sell/wizard/fields/Field';
import { SectionBox } from '@/features/sell/wizard/fields/SectionBox';
import { SL } from '@/features/sell/wizard/fields/SL';
import { TextAnswer } from '@/features/sell/wizard/fields/TextAnswer';
import { useSellForm } from '@/features/sell/wizard/useSellWizard';
import { Colors } from '@/ui/colors';
import { StateNote } from '@/ui/StateNote';
import { Words } from '@/ui/Words';
import { auctionValue, riskOfReserve } from './auctionTerms';

export function PriceSection() {
  // Zero means there is no usable market value yet. The reserve hint and OpeningBid both test
  // value > 0 and fall back to general wording otherwise.
  const value = useSellForm(auctionValue);
  // The guide is worked out even for a value of 0, but low and high reach the screen only when
  // value is above 0.
  const { low, high } = getAuctionReserveGuide(value);
  return (
    <SectionBox title="Auction Pricing" accent={Colors.warning}>
      <TextAnswer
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
      <OpeningBid value={value} />
      <TextAnswer
        required
        name="minIncrement"
        label="MINIMUM BID INCREMENT (£)"
        prefix="£"
        placeholder="e.g. 100"
        keyboardType="number-pad"
        hint="Each subsequent bid must raise the price by at least this amount."
      />
      <TextAnswer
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
 * Warns about the reserve without writing to the form. A falsy risk shows nothing.
 */
function ReserveNote() {
  const risk = useSellForm(riskOfReserve);
  if (!risk) return null;
  // Only 'high' gets the failed tone. Any other truthy risk gets the milder waiting note, so a
  // newly added risk level would land there until it has its own branch.
  return risk === 'high' ? (
    <StateNote
      tone="failed"
      icon="warning-outline"
      text="Your reserve is at or above the Dealer Auction Value. Dealer bidding may be very limited."
    />
  ) : (
    <StateNote
      tone="waiting"
      icon="warning-outline"
      text="Your reserve is above Velostra’s suggested range and may reduce bidding."
    />
  );
}

/**
 * Uses Field for the error alone and takes no change handler, because the seller cannot edit this
 * amount. The figure is calculated from value on each render, not read from the stored field. The
 * 70% in the note is fixed text while the amount comes from getAuctionOpeningBid, so change both
 * together.
 */
const OpeningBid = ({ value }: { value: number }) => (
  <Field name="startingBid">
    {({ error }) => (
      <View style={styles.bid}>
        <SL label="OPENING BID (£)" />
        {value > 0 ? (
          <Words kind="price">{formatPounds(getAuctionOpeningBid(value), 'asGiven')}</Words>
        ) : (
          <Words>Set market value first</Words>
        )}
        <Words kind="note">
          Velostra sets this automatically at 70% of your Dealer Auction Value, giving verified traders room
          to enter the bidding competitively.
        </Words>
        {error ? <Words kind="fault">{error}</Words> : null}
      </View>
    )}
  </Field>
);

const styles = StyleSheet.create({ bid: { gap: 6 } });
