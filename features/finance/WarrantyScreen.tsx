import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import { useLoad } from '@/core/loading/useLoad';
import { settings } from '@/core/settings';
import { NativePage } from '@/navigation/frames/NativePage';
import type { MainRoutes } from '@/navigation/routeParams';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { FootBar } from '@/ui/FootBar';
import { FormLock } from '@/ui/formLock';
import { SideBySide } from '@/ui/SideBySide';
import { StateNote } from '@/ui/StateNote';
import { Words } from '@/ui/Words';
import { CoverSection } from './warranty/CoverSection';
import { CustomerSection } from './warranty/CustomerSection';
import { useRegistrationLookup } from './warranty/useRegistrationLookup';
import { useWarrantyForm } from './warranty/useWarrantyForm';
import { VehicleSection } from './warranty/VehicleSection';
import { getWarrantyListing, quoteRequests } from './warranty/warrantyApi';
import { money, warrantyEstimate, warrantyPayload } from './warranty/warrantyQuote';

/** Asks for the price of a warranty, for a vehicle on offer or any other. */
export function WarrantyScreen() {
  const navigation = useNavigation();
  const listingId = useRoute<RouteProp<MainRoutes, 'Warranty'>>().params?.listingId;
  // Null for one that can't be read: the quote is then for whatever vehicle the person enters.
  const { data: listing } = useLoad(() => getWarrantyListing(listingId ?? '').catch(() => null), {
    on: 'mount',
    key: listingId,
    enabled: listingId !== undefined,
  });
  const isLoading = listingId !== undefined && listing === undefined;

  const quoting = useAction({ failure: 'Could not prepare your quote. Please retry.' });
  const [askForQuote] = useState(quoteRequests);
  const { page, ...form } = useWarrantyForm(listing, () => quoting.setError(null));
  const lookup = useRegistrationLookup(form, quoting.setError);
  const { extras, detailsConfirmed, consent } = form.values;
  const estimate = warrantyEstimate(form.values, extras);

  function submit() {
    form.check();
    void quoting.run(async () => {
      const payload = warrantyPayload(form.values, extras, detailsConfirmed, consent);
      const id = await askForQuote(listing ? { ...payload, listingId } : payload);
      if (navigation.isFocused()) navigation.navigate('WarrantyOrder', { id });
    });
  }

  return (
    <NativePage
      ref={page}
      title="Vehicle warranty"
      subtitle={`${settings.WARRANTY_PROVIDER_NAME} warranties arranged through ${settings.WARRANTY_BROKER_NAME}, the broker. Velostra is the platform. Admin arranges issuance after payment.`}
      foot={
        <FootBar isHigh={quoting.error !== null}>
          {quoting.error ? <ErrorBanner message={quoting.error} /> : null}
          <SideBySide least={130} style={styles.foot}>
            <View role="status" style={styles.estimate}>
              <Words kind="fact" maxFontSizeMultiplier={1.4}>
                Estimated total including VAT
              </Words>
              <Words kind={estimate === null ? 'rowTitle' : 'figure'} maxFontSizeMultiplier={1.4}>
                {estimate === null ? 'Choose car or SUV' : money(estimate)}
              </Words>
            </View>
            <Button
              label="Get a quote"
              loading={quoting.busy}
              disabled={lookup.busy || isLoading}
              onPress={submit}
              fullWidth
            />
          </SideBySide>
        </FootBar>
      }
    >
      {isLoading ? <ActivityIndicator aria-label="Loading" color={Colors.accent} /> : null}
      {listing ? <Words kind="cardTitle">{listing.title}</Words> : null}
      {listing === null ? (
        <StateNote
          urgent
          tone="waiting"
          icon="information-circle-outline"
          text="This listing could not be loaded. Enter the vehicle details manually to request a standalone quote."
        />
      ) : null}
      <FormLock value={quoting.busy}>
        <CoverSection form={form} />
        <VehicleSection form={form} lookup={lookup} isLoading={isLoading} />
        <CustomerSection form={form} />
      </FormLock>
      <View style={styles.section}>
        <Words kind="note">No payment is taken when you request a quote.</Words>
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
  foot: { alignItems: 'center' },
  estimate: { gap: 2 },
});
