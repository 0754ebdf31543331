/*
 * Shows a market valuation for cars, or a note that the seller must set their own price for other
 * vehicles. `CarValuation` requests a quote when the vehicle changes and lets the valuation store
 * fill in the price when the quote or the selling method changes. The quote stays unadjusted in
 * the store, and the guide price is worked out from it and the current answers. Pressing the guide
 * applies that price to the form.
 */
import { useEffect } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { formatPounds } from '@/core/formats';
import type { VehicleValuation } from '@/features/sell/valuation/vehicleValuation';
import { SectionBox } from '@/features/sell/wizard/fields/SectionBox';
import { isFieldLocked } from '@/features/sell/wizard/form/lockedFields';
import { isCaravanOrCampervan } from '@/features/sell/wizard/form/vehicleValues';
import { useSellForm, useSellWizard } from '@/features/sell/wizard/useSellWizard';
import { AppText } from '@/ui/AppText';
import { cardTint } from '@/ui/cardTint';
import { Colors } from '@/ui/colors';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { Pressable } from '@/ui/Pressable';
import { Radius } from '@/ui/tokens';
import { createValuationStore, getGuidePrice, isValuationOffered } from './valuationStore';

export function ValuationSection() {
  const canValue = useSellForm(isValuationOffered);
  const isLeisure = useSellForm(isCaravanOrCampervan);
  const isPriceLocked = isFieldLocked(useSellWizard(), 'price');
  // A locked price can't take a valuation, so the section disappears. As `CarValuation` isn't
  // mounted then, this section requests none either.
  if (isPriceLocked) return null;
  if (canValue) return <CarValuation />;
  return isLeisure ? (
    <SectionBox title="Set your own caravan or campervan price" accent={Colors.infoBlue}>
      <AppText kind="note">
        No automatic caravan or campervan valuation is provided. Enter your own asking price or auction
        estimate.
      </AppText>
    </SectionBox>
  ) : (
    <SectionBox title="Vehicle Valuation" accent={Colors.infoBlue}>
      <AppText kind="note">
        No automatic valuation is provided for this kind of vehicle. Enter your own price.
      </AppText>
    </SectionBox>
  );
}

function CarValuation() {
  // The wizard returns the same store to `PriceInput`, which is how `fillIn` knows whether the
  // price has focus.
  const valuation = useSellWizard().getStore(createValuationStore);
  const { key, quote, error } = useStore(valuation);
  // Used only as an effect dependency. It changes with the details that identify the vehicle, but
  // not with answers such as the condition.
  const vehicle = useSellForm(valuation.getVehicleKey);
  const listingType = useSellForm((form) => form.listingType);

  // Runs on mount and after each change of the vehicle. Repeated calls are cheap, as
  // `requestValuation` returns early if this vehicle's quote is loaded or loading.
  useEffect(() => {
    void valuation.requestValuation();
  }, [valuation, vehicle]);
  // Other answers are left out of the dependencies on purpose, so that changing the condition
  // doesn't rewrite the price. A new vehicle first sets the quote to null, which makes `fillIn` do
  // nothing until the new quote arrives.
  useEffect(valuation.fillIn, [quote, listingType]);

  // The order matters: `key` stays set after a failure and after success, so it means "loading"
  // only if there is neither an error nor a quote. Without a key, the vehicle details are
  // incomplete.
  return (
    <SectionBox title="Vehicle Valuation" accent={Colors.infoBlue}>
      {error ? (
        <ErrorBanner message={error} onRetry={valuation.requestValuation} />
      ) : quote ? (
        <ValuationGuide quote={quote} onPress={valuation.applyValuationGuide} />
      ) : key ? (
        <View style={styles.loading}>
          <ActivityIndicator size="small" color={Colors.infoBlue} />
          <AppText kind="note">Calculating current market value…</AppText>
        </View>
      ) : (
        <AppText kind="note">
          Complete the vehicle make, model, year and mileage to see the current market value.
        </AppText>
      )}
    </SectionBox>
  );
}

/**
 * A press doesn't pass on the displayed amount. The store works it out again from its quote and
 * the form, which gives the same result as long as both are unchanged.
 */
function ValuationGuide({ quote, onPress }: { quote: VehicleValuation; onPress: () => void }) {
  // Calculated from the current form, so a new condition or selling method changes the amount
  // without another request.
  const amount = formatPounds(useSellForm((form) => getGuidePrice(quote, form)));
  const isAuction = useSellForm((form) => form.listingType === 'AUCTION');
  const label = isAuction ? 'ESTIMATED DEALER AUCTION VALUE' : 'SUGGESTED RETAIL ASKING PRICE';
  const action = isAuction ? 'Use auction guide' : 'Use retail price';
  return (
    <>
      <Pressable role="button" aria-label={`${action}: ${amount}`} onPress={onPress} style={styles.guide}>
        <AppText kind="caption">{label}</AppText>
        <AppText kind="price">{amount}</AppText>
        <AppText kind="note">
          {quote.confidence === 'LOW'
            ? 'Limited market evidence. This is a rough guide, not a verified sale price. You can set your own price.'
            : 'Market guide from available evidence, adjusted by the condition and specification you provide.'}
        </AppText>
        <AppText kind="link" style={styles.action}>
          {action}
        </AppText>
      </Pressable>
      <AppText kind="fact">
        Guide only. Changing condition or specification adjusts this saved base value; it does not start
        another market search.
      </AppText>
    </>
  );
}

const styles = StyleSheet.create({
  loading: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 10 },
  guide: {
    gap: 6,
    padding: 14,
    borderRadius: Radius.inline,
    backgroundColor: cardTint(Colors.infoBlueAlpha10),
  },
  action: { color: Colors.infoLight },
});
