import { useState } from 'react';
import { validatePostcode } from '@/core/contactUrls';
import { formatCount, parseAmount } from '@/core/formats';
import { useAction } from '@/core/loading/useAction';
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
  /** Null where the record that leads here doesn't say. */
  listingId: string | null;
  /** What the price field begins with, in pounds. */
  price?: number | null;
  /** Where the message doesn't name it. */
  vehicle?: string;
  message: string;
  priceLabel?: string;
  action?: string;
  /** Told when there is no price in the field. */
  invalidPriceMessage?: string;
  /** Told when a failure brings no words of its own. */
  failure?: string;
  /** Whom an accepted offer names, as far as they are known. */
  buyer?: Omit<SaleDetails, 'soldPrice' | 'buyerPostcode'>;
  /** Buyer and price are those of the accepted offer: the seller only confirms them. */
  isLocked?: boolean;
  /** For the figures of a dealership, which show where its customers live. */
  hasPostcodeField?: boolean;
  onSold: () => void;
  reload?: () => void;
}

/** Records that a vehicle is sold, and for how much. Give it the number of its opening as `key`: each starts afresh. */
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
  failure = 'Could not mark as sold. Please try again.',
  buyer,
  isLocked = false,
  hasPostcodeField = false,
  onSold,
  reload,
}: MarkSoldSheetProps) {
  const [input, setInput] = useState(formatCount(price || null, ''));
  const [postcode, setPostcode] = useState('');
  const { run, busy, error, setError } = useAction({ fallbackMessage: failure, reload });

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
