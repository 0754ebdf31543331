/*
 * Renders the sheet in which a buyer enters an amount and an optional message, and sends them with
 * `offer.send`. The fields start from `offer.initialDraft`, and once the send succeeds, `sent`
 * replaces the form with a success panel. The offer can change behind the open sheet, so the
 * notice, title and footer depend on both the status at mount and the current one. Closing hands
 * the typed amount back to the hook as the next suggestion.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatPrice } from '@/core/formats';
import { useAction } from '@/core/loading/useAction';
import { useForm } from '@/core/loading/useForm';
import { useAuthStore } from '@/core/session/authStore';
import type { CarListing } from '@/data/listings/carListing';
import { getOfferRange, isInOfferRange, type OfferNotice } from '@/data/offers/offerRules';
import { AppText } from '@/ui/AppText';
import { BottomSheet } from '@/ui/BottomSheet';
import { Button } from '@/ui/Button';
import { StatusNote } from '@/ui/StatusNote';
import { SuccessPanel } from '@/ui/SuccessPanel';
import { TextField } from '@/ui/TextField';
import { OfferAmountField } from './OfferAmountField';
import type { OwnOffer } from './useOwnOffer';

/**
 * Limits what can be typed. A longer loaded message raises the field's limit to its own length:
 * one of 620 characters shows as 620/500.
 */
const MAX_MESSAGE_LENGTH = 500;

/** An offer may have ended because the seller changed the listing, so the user should check it again. */
const endedNotice: OfferNotice = {
  tone: 'waiting',
  icon: 'alert-circle-outline',
  text: 'Your offer has ended. Check the listing again before you make a new one.',
};

interface OfferSheetProps {
  vehicle: CarListing;
  offer: OwnOffer;
}

/** Creates or changes the user's offer. Needs a new `key` each time it opens. */
export function OfferSheet({ vehicle, offer }: OfferSheetProps) {
  const { dealer, price } = vehicle;
  const { status, sheet } = offer;
  const navigation = useNavigation();
  const isStaff = useAuthStore(({ user }) => Boolean(user?.isDealerStaff));
  // Once the offer has loaded, the form keeps its values if the asking price changes or the offer ends. But if another
  // device has made or changed a pending offer, unedited fields take its values: sending the old ones would undo that.
  const [initialDraft, setInitialDraft] = useState(offer.isKnown ? offer.initialDraft : null);
  const { amount: currentAmount, message: currentMessage } = offer.initialDraft;
  // Compares values, because `offer.initialDraft` is a new object at every render. Without a
  // stored draft, the first comparison is already true, so `initialDraft.message` isn't read on
  // `null`.
  const isOutdated =
    status === 'PENDING' &&
    (initialDraft?.amount !== currentAmount || initialDraft.message !== currentMessage);
  // Setting state during rendering makes React render again at once. By then the stored draft
  // equals the current one, so this doesn't loop.
  if (offer.isKnown && (!initialDraft || isOutdated)) setInitialDraft(offer.initialDraft);
  const draft = initialDraft ?? offer.initialDraft;
  const range = getOfferRange(price ?? 0);
  const form = useForm({
    initialValues: { amount: String(draft.amount), message: draft.message },
    rules: {
      // An empty field counts as 0 here, and text that isn't a number as `NaN`.
      amount: (input) => (isInOfferRange(Number(input), range) ? null : 'Outside the range'),
    },
    order: ['amount'],
  });
  const sending = useAction({
    title: 'Offer Failed',
    fallbackMessage: 'Could not submit offer. Please try again.',
  });
  // Keeps `isChange` from the moment of sending. A new offer becomes PENDING once it is saved, and
  // would otherwise be reported as updated.
  const [sent, setSent] = useState<{ amount: number; isChange: boolean } | null>(null);
  const [initialStatus] = useState(status);
  // Only a status that changed while the sheet was open gives a notice. If PENDING becomes a
  // status without a notice of its own, `endedNotice` is shown. An offer that loaded late has no
  // initial status, so it never gets `endedNotice`.
  const notice =
    !sent && offer.myOffer && status !== initialStatus
      ? (offer.notice ?? (initialStatus && endedNotice))
      : null;
  const isSettled = notice !== null && (status === 'ACCEPTED' || status === 'COUNTERED');
  // If PENDING becomes ACCEPTED, the title stays "Edit My Offer". If it becomes REJECTED, the form
  // turns into one for a new offer.
  const isChange = sent?.isChange ?? (isSettled ? initialStatus : status) === 'PENDING';
  const { message } = form.values;
  const successText = `We have forwarded your offer of ${formatPrice(sent?.amount)} to ${dealer}. They will review and respond to you shortly.`;

  // An empty amount becomes 0 and then `null`, which keeps the previous suggestion.
  function closeOfferFlow() {
    offer.closeForm(Number(form.values.amount) || null);
  }

  function openMyOffers() {
    closeOfferFlow();
    navigation.navigate('BuyerOffers');
  }

  // If `offer.send` throws, `setSent` is skipped, so the form stays open with its input. The
  // success text uses the amount of the returned offer, not the one in the field.
  async function handleSubmitOffer() {
    if (!form.validate()) return;
    await sending.run(async () => {
      const { amount } = await offer.send({ amount: Number(form.values.amount), message: message.trim() });
      setSent({ amount, isChange });
    });
  }

  // The send button shows as loading until `initialDraft` is set, because before that it isn't
  // known whether there is an offer to change.
  return (
    <BottomSheet
      scroll
      avoidKeyboard
      visible={sheet.visible}
      busy={sending.busy}
      title={isChange ? 'Edit My Offer' : 'Make a Private Offer'}
      onClose={closeOfferFlow}
      footer={
        sent ? (
          <Button fullWidth label="Close" onPress={closeOfferFlow} />
        ) : isSettled ? (
          <Button fullWidth label="See My Offers" onPress={openMyOffers} />
        ) : (
          <Button
            fullWidth
            label={isChange ? 'Update Offer' : 'Submit Private Offer'}
            loading={sending.busy || !initialDraft}
            onPress={handleSubmitOffer}
          />
        )
      }
    >
      {sent ? (
        <SuccessPanel title={sent.isChange ? 'Offer Updated!' : 'Offer Sent!'}>{successText}</SuccessPanel>
      ) : (
        <>
          {notice ? <StatusNote {...notice} /> : null}
          <AppText>
            {`Submit a custom purchase offer to ${dealer}.${isStaff ? ' It will be in your dealership’s name.' : ''}`}
          </AppText>
          <View style={styles.asking}>
            <AppText kind="caption">ASKING PRICE</AppText>
            <AppText kind="figure">{formatPrice(price)}</AppText>
          </View>
          <OfferAmountField {...form.getFieldProps('amount')} range={range} />
          <View style={styles.message}>
            <TextField
              multiline
              label="MESSAGE TO SELLER · OPTIONAL"
              aria-label="Optional message to seller"
              placeholder="e.g. I can collect this weekend."
              // A message from the My Offers page may be longer.
              maxLength={Math.max(MAX_MESSAGE_LENGTH, draft.message.length)}
              {...form.getFieldProps('message')}
            />
            <AppText kind="fact" style={styles.count}>{`${message.length}/${MAX_MESSAGE_LENGTH}`}</AppText>
          </View>
        </>
      )}
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  asking: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between' },
  message: { gap: 4 },
  count: { textAlign: 'right' },
});
