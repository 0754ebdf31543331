/*
 * Collects a delivery address and optional notes for one listing and sends them as a delivery
 * request. Pressing the footer button checks for an account, tidies and checks the address, and
 * then sends it through `sending`, whose error appears above that button. On success the parent
 * gets the new request, the sheet closes and an alert repeats the estimated cost, if there is one.
 * The parent controls `visible`, so closing means calling `onClose`.
 */
import { useState } from 'react';
import { formatPounds } from '@/core/formats';
import { useAction } from '@/core/loading/useAction';
import { useForm } from '@/core/loading/useForm';
import type { DeliveryRequest } from '@/data/deliveries/deliveryRequestsApi';
import { requestDelivery } from '@/data/deliveries/requestDelivery';
import { requireAccount } from '@/navigation/gates/requireAccount';
import { alert } from '@/platform/dialog';
import { haptics } from '@/platform/haptics';
import { AppText } from '@/ui/AppText';
import { BottomSheet } from '@/ui/BottomSheet';
import { Button } from '@/ui/Button';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { TextField } from '@/ui/TextField';

interface DeliveryRequestSheetProps {
  visible: boolean;
  onClose: () => void;
  listingId: string;
  /** How far the seller delivers. Leave this out if the page already shows the distance. */
  maxMiles?: number | null;
  onSent: (request: DeliveryRequest) => void;
}

/** Keeps what was typed when the sheet closes. */
export function DeliveryRequestSheet({
  visible,
  onClose,
  listingId,
  maxMiles,
  onSent,
}: DeliveryRequestSheetProps) {
  const sending = useAction({ fallbackMessage: 'Could not request delivery. Please try again.' });
  const form = useForm({
    initialValues: { street: '', city: '', postcode: '' },
    order: ['street', 'city', 'postcode'],
    // An error goes away as soon as an address field is edited. The notes are outside this form,
    // so typing there leaves it on screen.
    onChange: () => sending.setError(null),
  });
  const [notes, setNotes] = useState('');

  function close() {
    // The form's values outlive a close, and so would an old error, which would greet the user on
    // reopening.
    sending.setError(null);
    onClose();
  }

  async function handleDeliveryRequest() {
    if (!requireAccount()) return;
    const { street, city, postcode } = form.values;
    // For example, a postcode typed as ' hg1 2ae ' is sent as 'HG1 2AE'. As trimming comes before
    // the check below, a field with only spaces counts as empty.
    const deliveryAddress = {
      street: street.trim(),
      city: city.trim(),
      postcode: postcode.trim().toUpperCase(),
    };
    if (Object.values(deliveryAddress).includes('')) {
      sending.setError('Street, city and postcode are required.');
      return;
    }
    // Take the cost from the response: the seller may have changed the price since the page loaded.
    let cost = '';
    const isSent = await sending.run(async () => {
      // Blank notes become undefined rather than an empty string.
      const deliveryNotes = notes.trim() || undefined;
      const sent = await requestDelivery({ listingId, deliveryAddress, deliveryNotes });
      // A missing or zero estimate leaves `cost` empty, and the alert then starts with "The seller
      // will confirm".
      if (sent.estimatedCostGbp) cost = `Estimated cost: ${formatPounds(sent.estimatedCostGbp, 'asGiven')}. `;
      onSent(sent);
    });
    // After a failure the sheet stays open with the address and the error, so the user can try
    // again.
    if (!isSent) return;
    haptics.success();
    // Closes before the alert opens, because the alert is awaited until it is dismissed.
    onClose();
    await alert({
      title: 'Delivery request sent',
      message: `${cost}The seller will confirm and arrange logistics — you can track the status on this page.`,
    });
  }

  // In the postcode field, `onChangeText` comes after the spread form props and so replaces the
  // form's own handler, which puts the text in capitals while it is typed.
  return (
    <BottomSheet
      scroll
      avoidKeyboard
      visible={visible}
      busy={sending.busy}
      title="Request Delivery"
      onClose={close}
      footer={
        <>
          {sending.error ? <ErrorBanner message={sending.error} /> : null}
          <Button
            fullWidth
            label="Confirm Delivery Request"
            loading={sending.busy}
            onPress={handleDeliveryRequest}
          />
        </>
      }
    >
      <AppText>Enter your delivery address. The seller will confirm and arrange logistics.</AppText>
      {maxMiles ? (
        <AppText kind="note">
          {`Seller delivers up to ${maxMiles} miles — exact cost is confirmed once requested.`}
        </AppText>
      ) : null}
      <TextField
        label="STREET ADDRESS"
        placeholder="12 Orchard Lane"
        autoCapitalize="words"
        autoComplete="street-address"
        maxLength={200}
        {...form.getFieldProps('street')}
      />
      <TextField
        label="CITY / TOWN"
        placeholder="Harrogate"
        autoCapitalize="words"
        maxLength={100}
        {...form.getFieldProps('city')}
      />
      <TextField
        label="POSTCODE"
        placeholder="HG1 2AE"
        autoCapitalize="characters"
        autoComplete="postal-code"
        autoCorrect={false}
        maxLength={10}
        {...form.getFieldProps('postcode')}
        onChangeText={(postcode) => form.set({ postcode: postcode.toUpperCase() })}
      />
      <TextField
        multiline
        label="NOTES (OPTIONAL)"
        placeholder="e.g. Leave at reception, call on arrival…"
        maxLength={1000}
        value={notes}
        onChangeText={setNotes}
      />
    </BottomSheet>
  );
}
