import { useState } from 'react';
import { formatCount, parseAmount } from '@/core/formats';
import { useAction } from '@/core/loading/useAction';
import { validatePostcode } from '@/core/validation';
import { markListingSold, type SaleDetails } from '@/data/listings/ownListingActions';
import { haptics } from '@/platform/haptics';
import { AmountField } from '@/ui/AmountField';
import { AppText } from '@/ui/AppText';
import { BottomSheet } from '@/ui/BottomSheet';
import { Button } from '@/ui/Button';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { TextField } from '@/ui/TextField';

interface MarkSoldSheetProps {
  visible: boolean;
  onClose: () => void;
  /** `null` if the caller doesn't know the listing's id. */
  listingId: string | null;
  /** The initial price, in pounds. */
  price?: number | null;
  /** Shown above `message`. Leave it out if the message already names the vehicle. */
  vehicle?: string;
  message: string;
  priceLabel?: string;
  action?: string;
  invalidPriceMessage?: string;
  /** Shown if the error has no message that is meant for users. */
  fallbackMessage?: string;
  /** The buyer's details, if the vehicle is sold through an accepted offer. */
  buyer?: Omit<SaleDetails, 'soldPrice' | 'buyerPostcode'>;
  /** Whether to show the buyer's name, and a price that can't be changed. */
  isLocked?: boolean;
  /** Whether to ask for the buyer's postcode, which a dealership's statistics use. */
  hasPostcodeField?: boolean;
  onSold: () => void;
  reload?: () => void;
}

/** Use a new `key` for each opening, which resets the form. */
export function MarkSoldSheet({
  visible,
  onClose,
  listingId,
  price,
  vehicle,
  message,
  priceLabel = 'Sale price (£)',
  action = 'Confirm Sold',
  invalidPriceMessage = 'Enter a valid sale price.',
  fallbackMessage = 'Could not mark as sold. Please try again.',
  buyer,
  isLocked = false,
  hasPostcodeField = false,
  onSold,
  reload,
}: MarkSoldSheetProps) {
  const [input, setInput] = useState(formatCount(price || null, ''));
  const [postcode, setPostcode] = useState('');
  const { run, busy, error, setError } = useAction({ fallbackMessage: fallbackMessage, reload });

  async function confirmSold() {
    const soldPrice = parseAmount(input);
    const buyerPostcode = postcode.trim() || undefined;
    if (!listingId) return setError('Missing listing information — please refresh and try again.');
    if (!soldPrice) return setError(invalidPriceMessage);
    if (buyerPostcode && !validatePostcode(buyerPostcode.replace(/\s+/g, ' '))) {
      return setError('Please enter a valid UK postcode, or leave it blank.');
    }
    if (!(await run(() => markListingSold(listingId, { soldPrice, buyerPostcode, ...buyer })))) return;
    haptics.success();
    onClose();
    onSold();
  }

  const clearErrorAnd = (set: (text: string) => void) => (text: string) => {
    set(text);
    setError(null);
  };

  return (
    <BottomSheet
      scroll
      avoidKeyboard
      title="Mark as Sold"
      visible={visible}
      busy={busy}
      onClose={onClose}
      footer={
        <>
          {error ? <ErrorBanner message={error} /> : null}
          <Button fullWidth label={action} loading={busy} onPress={confirmSold} />
          <Button fullWidth variant="ghost" label="Cancel" onPress={onClose} />
        </>
      }
    >
      {vehicle ? <AppText kind="rowTitle">{vehicle}</AppText> : null}
      <AppText>{message}</AppText>
      {isLocked ? (
        <TextField editable={false} label="Accepted buyer" value={buyer?.buyerName ?? 'Unknown Buyer'} />
      ) : null}
      <AmountField
        autoFocus={!isLocked}
        label={priceLabel}
        editable={!isLocked}
        value={input}
        onChangeText={clearErrorAnd(setInput)}
      />
      {hasPostcodeField ? (
        <TextField
          label="Buyer postcode (optional)"
          placeholder="HG1 2AE"
          autoCapitalize="characters"
          autoComplete="off"
          autoCorrect={false}
          maxLength={12}
          value={postcode}
          onChangeText={clearErrorAnd((text) => setPostcode(text.toUpperCase()))}
        />
      ) : null}
    </BottomSheet>
  );
}
