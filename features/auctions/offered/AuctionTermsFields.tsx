/*
 * Keeps the terms of an auction in a form and shows the fields for them. `useAuctionTerms` joins
 * the rules and the conversion of auctionTerms.ts to `useForm`, and its result goes to
 * `AuctionTermsFields` as the `form` prop. `isBidTyped` picks between two variants: with it the
 * seller types the starting bid; without it the opening bid is computed and shown as plain text,
 * and more hints appear. The options travel inside the form, so that rules, fields and schedule
 * work with the same asking price.
 */
import type { ReactNode } from 'react';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatPounds, readAmount } from '@/core/formats';
import { useForm } from '@/core/loading/useForm';
import { getAuctionOpeningBid, getAuctionReserveGuide, reserveRisk } from '@/data/auctions/auctionPriceRules';
import type { ApiListing } from '@/data/listings/apiListing';
import { AmountField } from '@/ui/AmountField';
import { Colors } from '@/ui/colors';
import { DateTimeField } from '@/ui/DateTimeField';
import { FieldLabel } from '@/ui/FieldLabel';
import { StateNote } from '@/ui/StateNote';
import { Words } from '@/ui/Words';
import {
  type AuctionTermsOptions,
  auctionScheduleOf,
  auctionTermsRules,
  newAuctionTerms,
} from './auctionTerms';

/** The form in which a vehicle's auction is settled: `check()` it, then send its `schedule()`. */
export function useAuctionTerms(options: AuctionTermsOptions, onChange?: () => void) {
  // React calls `newAuctionTerms` once, for the first render, so the suggested start stays at 5
  // minutes after the form was opened and doesn't move with later renders.
  const [start] = useState(newAuctionTerms);
  // Names the text fields in the order in which they are shown. Without a typed bid there is no
  // field for `startingBid`, so it is left out here, although its rule still runs on the asking
  // price.
  const order = options.isBidTyped
    ? (['reservePrice', 'startingBid', 'minIncrement', 'buyItNowPrice'] as const)
    : (['reservePrice', 'minIncrement', 'buyItNowPrice'] as const);
  const form = useForm({ start, rules: auctionTermsRules(options), order, onChange });
  // `schedule()` checks nothing itself: a reserve that can't be read becomes 0, and a missing
  // start becomes the current time. That is why `check()` has to pass first. An increment left
  // blank is sent as 100, and a blank Buy It Now price is left out.
  return { ...form, options, schedule: () => auctionScheduleOf(form.values, options) };
}

interface AuctionTermsFieldsProps {
  form: ReturnType<typeof useAuctionTerms>;
  /** What goes to auction. */
  listing: ApiListing;
}

/** Start, reserve, first bid, increment and Buy It Now. */
export function AuctionTermsFields({ form, listing }: AuctionTermsFieldsProps) {
  const { options, values, text, error, set } = form;
  const { askingPrice, isBidTyped } = options;
  // The first note looks at the linked listing too, since the last auction may have ended on
  // either of the two. An error of `startingBid` is given to `OpeningBid` in the variant without a
  // typed bid, because no input is there to show it.
  return (
    <View style={styles.fields}>
      {[listing, listing.linkedListing].some((one) => one?.auction?.status === 'ENDED') ? (
        <StateNote
          tone="waiting"
          icon="information-circle-outline"
          text="If a bid from the last auction still waits for your answer, a new auction declines it."
        />
      ) : null}
      <Hinted hint={isBidTyped ? null : 'Minimum: 5 minutes from now · Auction runs for exactly 24 hours'}>
        <DateTimeField
          label="START TIME"
          value={values.startTime}
          onChange={(startTime) => set({ startTime })}
          error={error('startTime')}
        />
      </Hinted>
      <View style={styles.hinted}>
        <Hinted hint={isBidTyped ? null : 'Minimum amount required for the sale to complete'}>
          <AmountField label="RESERVE PRICE (£) *" {...text('reservePrice')} />
        </Hinted>
        {isBidTyped ? null : <ReserveGuide value={askingPrice} reserve={readAmount(values.reservePrice)} />}
      </View>
      {isBidTyped ? (
        <Hinted hint={startingBidHint(askingPrice)}>
          <AmountField label="STARTING BID (£) *" {...text('startingBid')} />
        </Hinted>
      ) : (
        <OpeningBid askingPrice={askingPrice} error={error('startingBid')} />
      )}
      <Hinted hint={isBidTyped ? null : 'Each subsequent bid must raise the price by at least this'}>
        <AmountField
          label={isBidTyped ? 'MIN INCREMENT (£)' : 'MIN BID INCREMENT (£)'}
          placeholder="100"
          {...text('minIncrement')}
        />
      </Hinted>
      <Hinted
        hint={
          isBidTyped
            ? null
            : 'Buyers can purchase immediately at this price before the reserve is met. Leave blank to disable. If set, it must be equal to or higher than the reserve price.'
        }
      >
        <AmountField
          label={isBidTyped ? 'BUY IT NOW PRICE (£, optional)' : 'BUY IT NOW PRICE (£)'}
          placeholder="Optional"
          {...text('buyItNowPrice')}
        />
      </Hinted>
      <StateNote
        tone="planned"
        icon="time-outline"
        text={
          isBidTyped
            ? 'Auction runs for 24 hours. Anti-snipe: bids in the final 3 minutes extend the auction by 3 minutes.'
            : 'Auctions always run for exactly 24 hours. Anti-snipe: any bid in the final 3 minutes extends the auction by 3 minutes.'
        }
      />
    </View>
  );
}

/**
 * Names the same limit that `startingBidFault` enforces. If no opening bid can be worked out,
 * there is no limit to name: the hint is dropped, and the rule doesn't check for a maximum either.
 */
function startingBidHint(askingPrice: number): string | null {
  const most = getAuctionOpeningBid(askingPrice);
  return most > 0
    ? `Max ${formatPounds(most, 'asGiven')} (30% below ${formatPounds(askingPrice, 'asGiven')} asking)`
    : null;
}

/**
 * `value` is the asking price and `reserve` the amount typed so far, null while it can't be read.
 * The suggested range depends on `value` alone, so it is shown before anything is typed. The
 * warnings don't block the form; that is left to the rules.
 */
function ReserveGuide({ value, reserve }: { value: number; reserve: number | null }) {
  if (value <= 0) return null;
  const { low, high } = getAuctionReserveGuide(value);
  const risk = reserveRisk(reserve, value);
  return (
    <>
      <Words kind="note" style={styles.guide}>
        {`Suggested reserve: ${formatPounds(low, 'asGiven')}–${formatPounds(high, 'asGiven')}`}
      </Words>
      {risk ? (
        <StateNote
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

/** What the marketplace sets by itself. */
export function OpeningBid({ askingPrice, error }: { askingPrice: number; error?: string | null }) {
  // With 0 there is nothing to auction for, so a request to set the market value takes the place
  // of the amount. `valueFault` tests the same condition, which keeps the form from passing its
  // check in that state.
  const bid = getAuctionOpeningBid(askingPrice);
  return (
    <Hinted hint="Velostra sets this automatically at 70% of the Estimated Market Value so verified dealers can enter up to 30% below market value.">
      <FieldLabel text="OPENING BID (£)" />
      <Words kind={bid > 0 ? 'figure' : 'note'}>
        {bid > 0 ? formatPounds(bid, 'asGiven') : 'Set market value first'}
      </Words>
      {error ? <Words kind="fault">{error}</Words> : null}
    </Hinted>
  );
}

/**
 * Puts the hint below its field, and renders no note at all for null, so no empty gap is left.
 */
const Hinted = ({ hint, children }: { hint: string | null; children: ReactNode }) => (
  <View style={styles.hinted}>
    {children}
    {hint ? <Words kind="note">{hint}</Words> : null}
  </View>
);

const styles = StyleSheet.create({
  fields: { gap: 16 },
  hinted: { gap: 6 },
  guide: { color: Colors.successLight },
});
