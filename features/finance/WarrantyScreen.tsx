/*
 * Collects the details for a warranty quote and opens the resulting order. `useWarrantyForm` owns
 * the values, which the three sections, the registration lookup and the estimate in the footer
 * share. On submission, `warrantyPayload` turns them into a request, and the id that comes back
 * leads to the order screen, where the payment takes place. A listing is optional: if it can't be
 * loaded, the form still works for a standalone quote.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import { useLoad } from '@/core/loading/useLoad';
import { settings } from '@/core/settings';
import { NativePage } from '@/navigation/layouts/NativePage';
import type { MainStackParamList } from '@/navigation/routeParams';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { FooterBar } from '@/ui/FooterBar';
import { FormLockContext } from '@/ui/formLock';
import { SideBySide } from '@/ui/SideBySide';
import { StatusNote } from '@/ui/StatusNote';
import { CoverSection } from './warranty/CoverSection';
import { CustomerSection } from './warranty/CustomerSection';
import { useRegistrationLookup } from './warranty/useRegistrationLookup';
import { useWarrantyForm } from './warranty/useWarrantyForm';
import { VehicleSection } from './warranty/VehicleSection';
import { createQuoteRequester, getWarrantyListing } from './warranty/warrantyApi';
import { money, warrantyEstimate, warrantyPayload } from './warranty/warrantyQuote';

/** The route's `listingId` is optional, since users can also get a quote for any other vehicle. */
export function WarrantyScreen() {
  const navigation = useNavigation();
  const listingId = useRoute<RouteProp<MainStackParamList, 'Warranty'>>().params?.listingId;
  // `null` if the listing can't be loaded. Users then enter the vehicle's details themselves.
  const { data: listing } = useLoad(() => getWarrantyListing(listingId ?? '').catch(() => null), {
    on: 'mount',
    key: listingId,
    enabled: listingId !== undefined,
  });
  // Tells the three states of `listing` apart: `undefined` while it loads, `null` after a failure,
  // otherwise the listing. Without a `listingId` it also stays `undefined`, but there is nothing
  // to wait for.
  const isLoading = listingId !== undefined && listing === undefined;

  const quoting = useAction({ fallbackMessage: 'Could not prepare your quote. Please retry.' });
  // Passes the function itself, so React calls it for the first render and keeps the result.
  // Whatever the requester remembers between attempts then lasts as long as the screen.
  const [requestQuote] = useState(createQuoteRequester);
  // `page` is taken out because it belongs to the page as its `ref`. The rest goes to the sections
  // and the lookup. The callback lets the form remove an outdated quote error.
  const { page, ...form } = useWarrantyForm(listing, () => quoting.setError(null));
  // Lookup errors share the state of quote errors, so the footer has one banner and the latest
  // message replaces the one before.
  const lookup = useRegistrationLookup(form, quoting.setError);
  const { extras, detailsConfirmed, consent } = form.values;
  // `null` while no price can be given, in which case the footer asks for the type of vehicle.
  // This is an estimate, and the order screen shows the total stored with the order.
  const estimate = warrantyEstimate(form.values, extras);

  function submit() {
    form.validate();
    void quoting.run(async () => {
      // Built inside the action, so that an error thrown here is handled like a failed request.
      const payload = warrantyPayload(form.values, extras, detailsConfirmed, consent);
      // Adds the `listingId` only if the listing has loaded. After a failed load the request is
      // for a standalone quote, as the note on the page says.
      const id = await requestQuote(listing ? { ...payload, listingId } : payload);
      // Users may have left the screen while the request was running. They then stay where they
      // are.
      if (navigation.isFocused()) navigation.navigate('WarrantyOrder', { id });
    });
  }

  // The button waits for the listing and for a running lookup, since both can still supply details
  // of the vehicle. The lock covers the three sections, so the values can't change while a quote
  // is being requested, but the links below stay usable.
  return (
    <NativePage
      ref={page}
      title="Vehicle warranty"
      subtitle={`${settings.WARRANTY_PROVIDER_NAME} warranties arranged through ${settings.WARRANTY_BROKER_NAME}, the broker. Velostra is the platform. Admin arranges issuance after payment.`}
      pinnedFooter={
        <FooterBar avoidsFloatingButton={quoting.error !== null}>
          {quoting.error ? <ErrorBanner message={quoting.error} /> : null}
          <SideBySide minWidth={130} style={styles.footer}>
            <View role="status" style={styles.estimate}>
              <AppText kind="fact" maxFontSizeMultiplier={1.4}>
                Estimated total including VAT
              </AppText>
              <AppText kind={estimate === null ? 'rowTitle' : 'figure'} maxFontSizeMultiplier={1.4}>
                {estimate === null ? 'Choose car or SUV' : money(estimate)}
              </AppText>
            </View>
            <Button
              label="Get a quote"
              loading={quoting.busy}
              disabled={lookup.busy || isLoading}
              onPress={submit}
              fullWidth
            />
          </SideBySide>
        </FooterBar>
      }
    >
      {isLoading ? <ActivityIndicator aria-label="Loading" color={Colors.accent} /> : null}
      {listing ? <AppText kind="cardTitle">{listing.title}</AppText> : null}
      {listing === null ? (
        <StatusNote
          isAlert
          tone="waiting"
          icon="information-circle-outline"
          text="This listing could not be loaded. Enter the vehicle details manually to request a standalone quote."
        />
      ) : null}
      <FormLockContext value={quoting.busy}>
        <CoverSection form={form} />
        <VehicleSection form={form} lookup={lookup} isLoading={isLoading} />
        <CustomerSection form={form} />
      </FormLockContext>
      <View style={styles.section}>
        <AppText kind="note">No payment is taken when you request a quote.</AppText>
        <Button
          variant="outline"
          label="My warranty orders"
          onPress={() => navigation.navigate('WarrantyOrders')}
        />
        <Button
          variant="outline"
          label="Discuss a warranty partnership"
          onPress={() => navigation.navigate('Contact', { topic: 'warranty-partnership' })}
        />
      </View>
    </NativePage>
  );
}

const styles = StyleSheet.create({
  section: { gap: 12 },
  footer: { alignItems: 'center' },
  estimate: { gap: 2 },
});
