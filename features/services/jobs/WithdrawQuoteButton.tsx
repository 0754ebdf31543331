/*
 * A delete button that asks for confirmation and then withdraws the provider's quote as an action
 * of the page. It is disabled while any page action runs.
 */
import type { ComponentProps } from 'react';
import type { PageActions } from '@/core/loading/usePageActions';
import type { ServiceJob } from '@/data/services/serviceRecords';
import { withdrawProviderQuote } from '@/data/services/servicesApi';
import { confirm } from '@/platform/dialog';
import { DeleteButton } from '@/ui/DeleteButton';

/**
 * Callers set only the texts, so they can't replace the button's handler or its busy state.
 */
interface WithdrawQuoteButtonProps
  extends Pick<ComponentProps<typeof DeleteButton>, 'label' | 'accessibilityLabel'> {
  job: ServiceJob;
  actions: PageActions;
}

export function WithdrawQuoteButton({ job, actions, ...button }: WithdrawQuoteButtonProps) {
  async function withdraw() {
    const isConfirmed = await confirm({
      title: 'Withdraw quote?',
      message: 'The customer will no longer be able to accept this quote.',
      action: 'Withdraw',
      cancel: 'Keep quote',
      destructive: true,
    });
    // A refusal ends here, before any action starts, so the page shows neither progress nor a
    // message.
    if (isConfirmed)
      await actions.run('withdraw', () => withdrawProviderQuote(job.id), {
        successMessage: 'Quote withdrawn.',
      });
  }

  return (
    <DeleteButton
      fullWidth
      {...button}
      loading={actions.isRunning('withdraw')}
      disabled={actions.busy}
      onPress={withdraw}
    />
  );
}
