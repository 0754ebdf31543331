/*
 * Collects the seller's prices: one market value for an auction, or a minimum and an asking price
 * for retail, followed by the ribbon label. The inputs write to the wizard's form through `Field`,
 * and the range display reads the amounts back from there. `PriceInput` also tells the valuation
 * store when it has focus, because that store may write to the same `price` answer.
 */
import { type ComponentProps, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatPounds, parseAmount } from '@/core/formats';
import { AnswerGrid } from '@/features/sell/wizard/fields/AnswerGrid';
import { Field } from '@/features/sell/wizard/fields/Field';
import { FieldInput } from '@/features/sell/wizard/fields/FieldInput';
import { SectionBox } from '@/features/sell/wizard/fields/SectionBox';
import { isFieldLocked } from '@/features/sell/wizard/form/lockedFields';
import { isCaravan } from '@/features/sell/wizard/form/vehicleValues';
import { useSellForm, useSellWizard } from '@/features/sell/wizard/useSellWizard';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { SideBySide } from '@/ui/SideBySide';
import { FontFamily } from '@/ui/tokens';
import { RibbonField } from './RibbonField';
import { createValuationStore } from './valuationStore';

/**
 * Shared by the price inputs. It is spread before the field's own props, so those win if both set
 * the same one.
 */
const amountInput = { prefix: '£', placeholder: '0', keyboardType: 'decimal-pad', maxLength: 14 } as const;

export function PriceSection() {
  // The two methods render different components, so switching between them unmounts the price
  // input and mounts a new one. Both inputs edit the same `price` answer.
  const isAuction = useSellForm((form) => form.listingType === 'AUCTION');
  return (
    <SectionBox title={isAuction ? 'Set Your Auction Value' : 'Set Your Retail Price Range'}>
      {isAuction ? <AuctionValue /> : <RetailPrices />}
      <RibbonField />
    </SectionBox>
  );
}

function AuctionValue() {
  // The hook runs inside the argument, but still on each render and before the early return, as
  // React requires.
  const isPriceLocked = isFieldLocked(useSellWizard(), 'price');
  const price = useSellForm((form) => parseAmount(form.price));
  const isTowable = useSellForm(isCaravan);
  if (isPriceLocked) {
    return (
      <>
        <AnswerGrid answers={[['CURRENT MARKET VALUE', formatPounds(price, 'asGiven')]]} />
        <AppText kind="note">
          You can’t change the market value of an approved auction, as it sets the opening bid.
        </AppText>
      </>
    );
  }
  return (
    <>
      <AppText kind="note">
        {isTowable
          ? 'Enter your own caravan auction estimate. Velostra calculates the opening bid from your chosen value; no market price is suggested.'
          : 'Use the current market value as a starting point. Velostra automatically sets the Opening Bid at 70% of the value you enter, while you remain in control of the reserve.'}
      </AppText>
      <Field name="price">
        {(field) => (
          <PriceInput
            label="CURRENT MARKET VALUE"
            hint="Internal reference · not shown to bidders"
            {...field}
          />
        )}
      </Field>
    </>
  );
}

/**
 * The minimum uses a plain `FieldInput`, because automatic filling writes `price` and
 * `reservePrice` but not `priceMin`. Typing a minimum therefore needn't hold it back.
 */
const RetailPrices = () => (
  <>
    <AppText kind="note">
      The <AppText style={styles.strong}>Asking Price</AppText> is displayed publicly. The{' '}
      <AppText style={styles.strong}>Lower (Min)</AppText> defines your acceptable offer floor.
    </AppText>
    <SideBySide>
      <Field name="priceMin" style={styles.price}>
        {(field) => (
          <>
            <FieldInput label="LOWER (MIN)" {...amountInput} {...field} />
            <AppText kind="fact">Floor price — not visible to buyers</AppText>
          </>
        )}
      </Field>
      <Field name="price" style={styles.price}>
        {(field) => (
          <>
            <PriceInput label="ASKING PRICE" {...field} />
            <AppText kind="fact">Displayed on listing</AppText>
          </>
        )}
      </Field>
    </SideBySide>
    <PriceRange />
  </>
);

/** While this input is focused, the valuation doesn't fill in a price automatically. */
function PriceInput({ onBlur, ...field }: ComponentProps<typeof FieldInput> & { onBlur: () => void }) {
  // Must be the wizard's own store, the one that `ValuationSection` uses. A separate store would
  // not hold back that section's `fillIn`.
  const valuation = useSellWizard().getStore(createValuationStore);
  // The input can disappear while it has focus, for example when the selling method changes.
  // Without this cleanup the store could go on treating the price as focused, and `fillIn` would
  // keep waiting.
  useEffect(() => () => valuation.setPriceFocused(false), [valuation]);
  return (
    <FieldInput
      required
      {...amountInput}
      {...field}
      onFocus={() => valuation.setPriceFocused(true)}
      onBlur={() => {
        // Ending the focus first runs a waiting `fillIn` at once, so the form already has the
        // filled-in price when the field's own `onBlur` runs. `onBlur` is taken out of the props
        // above because this handler replaces it and has to call it.
        valuation.setPriceFocused(false);
        onBlur();
      }}
    />
  );
}

/** The "CHECK" label is only a hint: the seller can continue with a minimum above the asking price. */
function PriceRange() {
  // An empty or unreadable amount counts as 0, so the comparisons below need no null checks.
  const min = useSellForm((form) => parseAmount(form.priceMin) ?? 0);
  const asking = useSellForm((form) => parseAmount(form.price) ?? 0);
  if (min === 0 && asking === 0) return null;
  // The minimum must be strictly lower: 8,500 to 9,000 is valid, but 9,000 to 9,000 shows "CHECK".
  // Without a minimum, any asking price above 0 is valid. A minimum without an asking price is
  // not.
  const isValid = asking > 0 && min < asking;
  // Colours the bar. The label above it uses the lighter variants.
  const textColor = isValid ? Colors.success : Colors.accent;
  return (
    <View style={styles.range}>
      <View style={styles.rangeLabels}>
        <AppText kind="caption">YOUR PRICE RANGE</AppText>
        <AppText kind="caption" style={{ color: isValid ? Colors.successLight : Colors.errorLight }}>
          {isValid ? '✓ VALID' : '⚠ CHECK'}
        </AppText>
      </View>
      <View style={[styles.bar, { backgroundColor: textColor }]} />
      <View style={styles.rangeLabels}>
        <AppText kind="tableFigure">{formatPounds(min, 'asGiven')}</AppText>
        <AppText kind="tableFigure">{asking > 0 ? formatPounds(asking, 'asGiven') : '—'}</AppText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  strong: { fontFamily: FontFamily.semiBold, fontSize: 13, lineHeight: 19, color: Colors.textPrimary },
  price: { gap: 8 },
  range: { gap: 8 },
  rangeLabels: { flexDirection: 'row', justifyContent: 'space-between', gap: 12 },
  bar: { height: 4, borderRadius: 2 },
});
