/*
 * Presents the two stages of paying for a provider: comparing quotes on an open job, and
 * continuing the payment for a quote already accepted. Both end in `payForQuote`, which fetches
 * the job again and compares it with the quote shown here before opening checkout. Each action
 * runs under its quote's id, so only the pressed button shows as loading while the others are
 * merely disabled.
 */
import { StyleSheet, View } from 'react-native';
import { formatDateTimeInText, formatPence, pluralize } from '@/core/formats';
import type { PageActions } from '@/core/loading/usePageActions';
import type { ServiceJob, ServiceQuote } from '@/data/services/serviceRecords';
import { comparableServiceQuotes, isServiceQuoteSelectable } from '@/data/services/serviceRules';
import { formatProviderRating, getProviderName } from '@/features/services/jobs/jobTexts';
import { confirm } from '@/platform/dialog';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { ListRow } from '@/ui/ListRow';
import { TitledCard } from '@/ui/TitledCard';
import { payForQuote } from './checkout';

interface QuotesProps {
  job: ServiceJob;
  actions: PageActions;
}

/**
 * Shared by the list, the confirmation dialog and the payment card, so a provider without a name
 * gets the same fallback in each.
 */
const getQuoteProvider = ({ contractor }: ServiceQuote) => getProviderName(contractor, 'Service provider');

/**
 * Both ways into checkout report the same message when they fail.
 */
const failure = 'Could not open secure checkout.';

export function QuotesCard({ job, actions }: QuotesProps) {
  // The order of this list matters: the first entry gets the "Lowest current quote" badge and the
  // primary button. Sorting or filtering it differently would make that badge untrue.
  const quotes = comparableServiceQuotes(job.quotes);

  async function choose(quote: ServiceQuote) {
    // Checked again on press because a quote can expire while the list is on the screen.
    if (!isServiceQuoteSelectable(quote)) {
      // The error is thrown inside `actions.run` so that it is handled like the failure of any
      // other action on the page. No `errorMessage` is passed here, unlike for the payment below.
      return actions.run(quote.id, async () => {
        throw new Error('That quote has expired or the job has changed. Refresh and compare current offers.');
      });
    }
    const price = formatPence(quote.amountPence);
    const isChosen = await confirm({
      title: 'Choose this provider?',
      message: `${getQuoteProvider(quote)} quoted ${price} for the whole job. Only this quote will be accepted. Secure payment comes next; work starts after payment is confirmed.`,
      action: 'Continue to payment',
      cancel: 'Keep comparing',
    });
    // The price in the dialog and the quote passed on come from the same object. `payForQuote`
    // rejects the payment if the job now holds another price or message for it, so the customer
    // can't be charged an amount they did not agree to.
    if (isChosen) await actions.run(quote.id, () => payForQuote(job.id, quote), { errorMessage: failure });
  }

  // The count in the title is that of the comparable quotes, so it matches the rows below and may
  // be lower than the number of quotes on the job.
  return (
    <TitledCard title={`PROVIDER QUOTES (${quotes.length})`}>
      {quotes.length === 0 ? (
        <View style={styles.texts}>
          <AppText kind="cardTitle">No quotes yet.</AppText>
          <AppText>{getProvidersText(job.eligibleProviderCount)}</AppText>
        </View>
      ) : null}
      {quotes.map((quote, index) => {
        // The position decides the styling: entry 0 has no divider above it, and later ones get a
        // top border and an outlined button. The provider's name is part of the accessibility
        // label because the visible label is the same on each row.
        const { id, amountPence, message, validUntil, contractor } = quote;
        return (
          <View key={id} style={index > 0 && styles.next}>
            <ListRow
              title={getQuoteProvider(quote)}
              figure={formatPence(amountPence)}
              figureLabel="Total for the whole request"
              facts={[contractor ? formatProviderRating(contractor) : 'Service provider']}
              badge={index === 0 ? { label: 'Lowest current quote', tone: 'good' } : undefined}
            >
              <View style={styles.texts}>
                <AppText>
                  {message || 'No additional details supplied. Confirm scope before accepting.'}
                </AppText>
                {contractor?.serviceArea ? (
                  <AppText kind="note">{`Service area: ${contractor.serviceArea}`}</AppText>
                ) : null}
                {validUntil ? (
                  <AppText kind="note">{`Valid until ${formatDateTimeInText(validUntil)} UK time`}</AppText>
                ) : null}
              </View>
              <Button
                fullWidth
                variant={index === 0 ? 'primary' : 'outline'}
                label="CHOOSE & CONTINUE TO PAYMENT"
                accessibilityLabel={`CHOOSE & CONTINUE TO PAYMENT: ${getQuoteProvider(quote)}`}
                loading={actions.isRunning(id)}
                disabled={actions.busy}
                onPress={() => choose(quote)}
              />
            </ListRow>
          </View>
        );
      })}
    </TitledCard>
  );
}

/**
 * An unknown count gets a general sentence, while a count of 0 is a real answer and is stated as
 * such. A truthiness check would mix the two up.
 */
const getProvidersText = (count: number | null | undefined): string =>
  count == null
    ? 'Matching verified providers can quote while the job remains open.'
    : `${pluralize(count, 'verified provider')} currently match this request.`;

export function PaymentRequiredCard({ job, actions }: QuotesProps) {
  // Looks through all of the job's quotes and not just the comparable ones, as the accepted quote
  // need not be selectable any more. If it isn't among them, the card is left out.
  const quote = job.quotes?.find(({ id }) => id === job.acceptedQuoteId);
  if (!quote) return null;
  // Payment can be continued only while its status is `PENDING`; a job without payment data also
  // keeps the button disabled. Since `payForQuote` handles an accepted job too, resuming takes the
  // same path as choosing.
  return (
    <TitledCard title="PAYMENT REQUIRED">
      <View style={styles.texts}>
        <AppText kind="cardTitle">{getQuoteProvider(quote)}</AppText>
        <AppText>{quote.message || 'No additional scope supplied.'}</AppText>
      </View>
      <AppText kind="price">{formatPence(quote.amountPence)}</AppText>
      <Button
        fullWidth
        label="CONTINUE TO PAYMENT"
        loading={actions.isRunning(quote.id)}
        disabled={actions.busy || job.payment?.status !== 'PENDING'}
        onPress={() => actions.run(quote.id, () => payForQuote(job.id, quote), { errorMessage: failure })}
      />
    </TitledCard>
  );
}

const styles = StyleSheet.create({
  texts: { gap: 4 },
  next: { borderTopWidth: 1, borderTopColor: Colors.border },
});
