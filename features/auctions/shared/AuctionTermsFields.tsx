/*
 * Holds the state of the auction terms form and renders its inputs. `useAuctionTermsForm` joins
 * the default terms, the rules for the given options and the conversion to a request;
 * `AuctionTermsFields` takes that whole object and writes changes back through it.
 * `hasCustomStartingBid` picks one of two versions: an editable starting bid with few hints, or a
 * computed opening bid with a hint at each field. Amounts stay text in the form and become numbers
 * only where they are checked, compared or sent.
 */
import type { ReactNode } from 'react';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatPounds, parseAmount } from '@/core/formats';
import { useForm } from '@/core/loading/useForm';
import {
  getAuctionOpeningBid,
  getAuctionReserveGuide,
  getReserveRisk,
} from '@/data/auctions/auctionPriceRules';
import type { ApiListing } from '@/data/listings/apiListing';
import { AmountField } from '@/ui/AmountField';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { DateTimeField } from '@/ui/DateTimeField';
import { FieldLabel } from '@/ui/FieldLabel';
import { StatusNote } from '@/ui/StatusNote';
import {
  type AuctionTermsOptions,
  getAuctionTermsRules,
  getDefaultAuctionTerms,
  toNewAuction,
} from './auctionTerms';

/** Call `validate()` before sending the result of `toNewAuction()`. */
export function useAuctionTermsForm(options: AuctionTermsOptions, onChange?: () => void) {
  // React calls this function for the first render only, and without arguments, so `now` falls
  // back to the server's clock. The default start time then stays put while the user types.
  const [start] = useState(getDefaultAuctionTerms);
  // Without a custom starting bid, the form has no input for `startingBid`, so the order names
  // just the three amounts that can be typed.
  const order = options.hasCustomStartingBid
    ? (['reservePrice', 'startingBid', 'minIncrement', 'buyItNowPrice'] as const)
    : (['reservePrice', 'minIncrement', 'buyItNowPrice'] as const);
  const form = useForm({ initialValues: start, rules: getAuctionTermsRules(options), order, onChange });
  // `options` are returned too, so that the fields, the rules and the request all follow the same
  // asking price and the same version of the form.
  return { ...form, options, toNewAuction: () => toNewAuction(form.values, options) };
}

interface AuctionTermsFieldsProps {
  /**
   * Derived from the hook, so a change to what it returns is checked here by the compiler.
   */
  form: ReturnType<typeof useAuctionTermsForm>;
  listing: ApiListing;
}

export function AuctionTermsFields({ form, listing }: AuctionTermsFieldsProps) {
  const { options, values, getFieldProps, error, set } = form;
  const { askingPrice, hasCustomStartingBid } = options;
  // For the first note, an ended auction on either the listing or its linked one is enough.
  // `one?.` covers a listing without a link, and a cancelled auction shows nothing.
  return (
    <View style={styles.fields}>
      {[listing, listing.linkedListing].some((one) => one?.auction?.status === 'ENDED') ? (
        <StatusNote
          tone="waiting"
          icon="information-circle-outline"
          text="If a bid from the last auction is waiting for your reply, it will be declined when you create this one."
        />
      ) : null}
      <WithHint
        hint={hasCustomStartingBid ? null : 'Minimum: 5 minutes from now · Auction runs for exactly 24 hours'}
      >
        <DateTimeField
          label="START TIME"
          value={values.startTime}
          onChange={(startTime) => set({ startTime })}
          error={error('startTime')}
        />
      </WithHint>
      <View style={styles.withHint}>
        <WithHint hint={hasCustomStartingBid ? null : 'Minimum amount required for the sale to complete'}>
          <AmountField label="RESERVE PRICE (£) *" {...getFieldProps('reservePrice')} />
        </WithHint>
        {hasCustomStartingBid ? null : (
          <ReserveGuide value={askingPrice} reserve={parseAmount(values.reservePrice)} />
        )}
      </View>
      {hasCustomStartingBid ? (
        <WithHint hint={startingBidHint(askingPrice)}>
          <AmountField label="STARTING BID (£) *" {...getFieldProps('startingBid')} />
        </WithHint>
      ) : (
        <OpeningBid askingPrice={askingPrice} error={error('startingBid')} />
      )}
      <WithHint
        hint={hasCustomStartingBid ? null : 'Each subsequent bid must raise the price by at least this'}
      >
        <AmountField
          label={hasCustomStartingBid ? 'MIN INCREMENT (£)' : 'MIN BID INCREMENT (£)'}
          placeholder="100"
          {...getFieldProps('minIncrement')}
        />
      </WithHint>
      <WithHint
        hint={
          hasCustomStartingBid
            ? null
            : 'Buyers can purchase immediately at this price before the reserve is met. Leave blank to disable. If set, it must be equal to or higher than the reserve price.'
        }
      >
        <AmountField
          label={hasCustomStartingBid ? 'BUY IT NOW PRICE (£, optional)' : 'BUY IT NOW PRICE (£)'}
          placeholder="Optional"
          {...getFieldProps('buyItNowPrice')}
        />
      </WithHint>
      <StatusNote
        tone="planned"
        icon="time-outline"
        text={
          hasCustomStartingBid
            ? 'Auction runs for 24 hours. Anti-snipe: bids in the final 3 minutes extend the auction by 3 minutes.'
            : 'Auctions always run for exactly 24 hours. Anti-snipe: any bid in the final 3 minutes extends the auction by 3 minutes.'
        }
      />
    </View>
  );
}

/**
 * States the limit that the starting bid rule enforces. An asking price of £11,050 gives "Max
 * £7,735". If the price is unknown, the maximum is 0 and the hint is left out, as the rule then
 * sets no limit either.
 */
function startingBidHint(askingPrice: number): string | null {
  const max = getAuctionOpeningBid(askingPrice);
  return max > 0
    ? `Max ${formatPounds(max, 'asGiven')} (30% below ${formatPounds(askingPrice, 'asGiven')} asking)`
    : null;
}

/**
 * `value` is the asking price, and 0 hides the whole guide. `reserve` is null while the field
 * holds no readable amount; the suggested range is shown even then, as it depends on `value`
 * alone.
 */
function ReserveGuide({ value, reserve }: { value: number; reserve: number | null }) {
  if (value <= 0) return null;
  const { low, high } = getAuctionReserveGuide(value);
  // `high` gets the failed tone, another risk the milder waiting one, and a falsy result shows no
  // note. This is advice: it adds no error to the form.
  const risk = getReserveRisk(reserve, value);
  return (
    <>
      <AppText kind="note" style={styles.guide}>
        {`Suggested reserve: ${formatPounds(low, 'asGiven')}–${formatPounds(high, 'asGiven')}`}
      </AppText>
      {risk ? (
        <StatusNote
          tone={risk === 'high' ? 'failed' : 'waiting'}
          icon="warning-outline"
          text={
            risk === 'high'
              ? 'Reserve is at or above market value. Dealer bidding may be very limited.'
              : 'Reserve is above the suggested range and may reduce bidding.'
          }
        />
      ) : null}
    </>
  );
}

/**
 * The read-only counterpart of the starting bid field. The amount is computed again on each
 * render, so it follows the asking price: £11,050 gives £7,735. A result of 0 is replaced by a
 * request to set the market value. In `AuctionTermsFields`, the error is that of the `startingBid`
 * rule, which checks only the market value in this version.
 */
export function OpeningBid({ askingPrice, error }: { askingPrice: number; error?: string | null }) {
  const bid = getAuctionOpeningBid(askingPrice);
  return (
    <WithHint hint="Velostra sets this automatically at 70% of the Estimated Market Value so verified dealers can enter up to 30% below market value.">
      <FieldLabel text="OPENING BID (£)" />
      <AppText kind={bid > 0 ? 'figure' : 'note'}>
        {bid > 0 ? formatPounds(bid, 'asGiven') : 'Set market value first'}
      </AppText>
      {error ? <AppText kind="error">{error}</AppText> : null}
    </WithHint>
  );
}

/**
 * Keeps a hint closer to its field than the fields are to each other, with a gap of 6 instead of
 * 16. With a null hint, just the field is left.
 */
const WithHint = ({ hint, children }: { hint: string | null; children: ReactNode }) => (
  <View style={styles.withHint}>
    {children}
    {hint ? <AppText kind="note">{hint}</AppText> : null}
  </View>
);

const styles = StyleSheet.create({
  fields: { gap: 16 },
  withHint: { gap: 6 },
  guide: { color: Colors.successLight },
});
