/*
 * Lets a buyer change the amount and message of an offer already made. `useForm` holds and checks
 * the input, and `useAction` runs the request and keeps its busy and error state for the footer.
 * Saving passes through both in turn, and the sheet closes only after the request has succeeded.
 */
import { parseAmount } from '@/core/formats';
import { useAction } from '@/core/loading/useAction';
import { useForm } from '@/core/loading/useForm';
import type { Offer } from '@/data/offers/offer';
import { amendOffer } from '@/data/offers/offerApi';
import { getOfferRange } from '@/data/offers/offerRules';
import { haptics } from '@/platform/haptics';
import { AmountField } from '@/ui/AmountField';
import { AppText } from '@/ui/AppText';
import { BottomSheet } from '@/ui/BottomSheet';
import { Button } from '@/ui/Button';
import { TextField } from '@/ui/TextField';
import { formatPoundsAndPence } from './madeOffers';

interface AmendOfferSheetProps {
  /** The latest version of the offer. Fields that the user hasn't edited show changes from other devices. */
  offer: Offer;
  visible: boolean;
  onClose: () => void;
  reload: () => void;
}

export function AmendOfferSheet({ offer, visible, onClose, reload }: AmendOfferSheetProps) {
  const saving = useAction({ fallbackMessage: 'Could not amend this offer.', reload });
  // An offer without a listing price is treated as having a price of 0 when the range is worked
  // out.
  const { min } = getOfferRange(offer.listing?.price ?? 0);
  const form = useForm({
    initialValues: { amount: String(offer.amount), message: offer.message ?? '' },
    rules: {
      // Returns null for a valid amount and the error text otherwise. With a minimum of 500, "450"
      // is refused and "500" passes. An amount of 0 is refused even if the minimum is 0, and the
      // message then names no minimum.
      amount(input) {
        const amount = parseAmount(input);
        if (amount && amount >= min) return null;
        return `Enter a valid amount${min > 0 ? ` of at least ${formatPoundsAndPence(min)}` : ''}.`;
      },
    },
    order: ['amount'],
    // Clears the last request's error on an edit, as it refers to values that are no longer in the
    // form.
    onChange: () => saving.setError(null),
  });

  // Validation comes first, so a bad amount sends nothing. If the action returns a falsy result,
  // the function stops before the haptic and `onClose`, and the sheet stays open with the input
  // and the error.
  async function saveAmendment() {
    if (!form.validate()) return;
    // The fallback satisfies the type: the rule above has already refused input that doesn't
    // parse.
    const amount = parseAmount(form.values.amount) ?? 0;
    if (!(await saving.run(() => amendOffer(offer, { amount, message: form.values.message })))) return;
    haptics.success();
    onClose();
  }

  return (
    <BottomSheet
      scroll
      avoidKeyboard
      title="Amend offer"
      visible={visible}
      busy={saving.busy}
      onClose={onClose}
      footer={
        <>
          {saving.error ? <AppText kind="error">{saving.error}</AppText> : null}
          <Button fullWidth label="Save amended offer" loading={saving.busy} onPress={saveAmendment} />
        </>
      }
    >
      <AmountField
        label="Your offer (£)"
        aria-label="Amended offer amount"
        {...form.getFieldProps('amount')}
      />
      <TextField
        multiline
        label="Message (optional)"
        aria-label="Amended offer message"
        maxLength={2000}
        {...form.getFieldProps('message')}
      />
      <AppText kind="note">
        You can amend an offer only while it is awaiting the seller. Once negotiation starts, use the
        counter-offer controls.
      </AppText>
    </BottomSheet>
  );
}
