/*
 * Lets a provider send a first quote for a job or update the one that is active. The typed price
 * is parsed to pence on each render, and that one value drives the breakdown, the button and the
 * request. Sending first loads the job again, so that a quote changed elsewhere isn't overwritten
 * unnoticed, and the form is reset only after success.
 */
import { useForm } from '@/core/loading/useForm';
import type { PageActions } from '@/core/loading/usePageActions';
import type { ServiceJob } from '@/data/services/serviceRecords';
import { parseServiceQuotePence } from '@/data/services/serviceRules';
import { getCustomerServiceJob, upsertProviderQuote } from '@/data/services/servicesApi';
import { AmountField } from '@/ui/AmountField';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { FormField } from '@/ui/FormField';
import { FormLockContext } from '@/ui/formLock';
import { pageStyles } from '@/ui/pageStyles';
import { TitledCard } from '@/ui/TitledCard';
import { WithdrawQuoteButton } from './WithdrawQuoteButton';
import { formatQuoteBreakdown, getJobPermissions } from './workRules';

interface QuoteFormProps {
  job: ServiceJob;
  /** Velostra's share of the price, such as 0.09. */
  feeRate: number | null | undefined;
  actions: PageActions;
}

export function QuoteForm({ job, feeRate, actions }: QuoteFormProps) {
  // An active quote fills in the form and turns sending into updating.
  const { activeQuote, mayWithdraw } = getJobPermissions(job);
  // Pence become pounds with two decimals, so 12550 is shown as "125.50".
  const form = useForm({
    initialValues: {
      price: activeQuote ? (activeQuote.amountPence / 100).toFixed(2) : '',
      message: activeQuote?.message ?? '',
    },
    rules: {
      // A blank field gets no message, so the form doesn't open with an error.
      price: (price) =>
        price.trim() && parseServiceQuotePence(price) === null
          ? 'Enter a fixed whole-job price between £1 and £50,000 with up to two decimal places.'
          : null,
    },
    order: ['price'],
  });
  const amountPence = parseServiceQuotePence(form.values.price);

  async function send() {
    // The button is already disabled without a valid price. This check also narrows the type for
    // the code below.
    if (amountPence === null) return;
    // A blank message is sent as `undefined`, not as an empty string.
    const message = form.values.message.trim() || undefined;
    const update = async () => {
      const latestJob = await getCustomerServiceJob(job.id);
      const currentAmount = getJobPermissions(latestJob).activeQuote?.amountPence;
      // Say the quote was 10000 when opened and the user enters 12000. A latest amount of 10000 is
      // unchanged and 12000 is already the wanted price, so both pass; 11000 counts as a change.
      // For a first quote, both old amounts are `undefined` and match.
      const hasChanged = currentAmount !== activeQuote?.amountPence && currentAmount !== amountPence;
      // A colleague may have changed the price. The server may also have the new price already, if the response
      // to an earlier attempt was lost. If the job isn't open any more, the server says so.
      if (hasChanged && latestJob.status === 'OPEN') {
        throw new Error('Your quote has changed since you opened it. Check it again before you send it.');
      }
      await upsertProviderQuote(job.id, { amountPence, message });
    };
    const isSent = await actions.run('quote', update, {
      successMessage: activeQuote ? 'Quote updated.' : 'Quote sent. The customer has been notified.',
    });
    // After a failure the typed price and message stay, so the user can try again.
    if (isSent) form.reset();
  }

  return (
    <TitledCard title={activeQuote ? 'Your quote' : 'Quote this job'}>
      <FormLockContext value={actions.busy}>
        <AmountField
          label="Customer price"
          labelStyle={pageStyles.label}
          aria-label="Fixed price for whole service job in GBP"
          placeholder="0.00"
          maxLength={8}
          {...form.getFieldProps('price')}
        />
        <AppText kind="note">
          £1 to £50,000 for the entire job. Include VAT if your business charges it.
        </AppText>
        {amountPence === null ? null : <AppText>{formatQuoteBreakdown(amountPence, feeRate)}</AppText>}
        <FormField
          multiline
          label="Quote message"
          placeholder="Collection window, vehicle type, anything that helps the customer choose you"
          maxLength={1000}
          {...form.getFieldProps('message')}
        />
      </FormLockContext>
      <Button
        fullWidth
        label={activeQuote ? 'UPDATE QUOTE' : 'SEND QUOTE'}
        loading={actions.isRunning('quote')}
        disabled={actions.busy || amountPence === null}
        onPress={send}
      />
      {mayWithdraw ? <WithdrawQuoteButton job={job} actions={actions} label="WITHDRAW QUOTE" /> : null}
    </TitledCard>
  );
}
