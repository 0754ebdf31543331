import { useNavigation, usePreventRemove } from '@react-navigation/native';
import { changesBody } from '@/features/sell/wizard/form/listingBody';
import type { SellWizard } from '@/features/sell/wizard/sellWizard';
import { useWizardState } from '@/features/sell/wizard/useSellWizard';
import { isReportingDamage } from '@/features/sell/wizard/wizardMoves';
import { confirm } from '@/platform/dialog';

/** Whether leaving now would lose what the seller has changed. A new listing is kept as a draft. */
function hasUnsavedChanges({ edited, getState }: SellWizard): boolean {
  const { form, isDone } = getState();
  if (!edited || isDone) return false;
  return (
    form.damageRecords !== edited.form.damageRecords || Object.keys(changesBody(edited.form, form)).length > 0
  );
}

/** Keeps the seller here while leaving would lose something, whichever way they leave. */
export function useLeaving(wizard: SellWizard): void {
  const navigation = useNavigation();
  const isSending = useWizardState(({ publishing }) => publishing);
  const isReporting = useWizardState(({ damageReportOpen }) => damageReportOpen);
  const isChanged = useWizardState(
    ({ form, isDone }) => !isDone && wizard.edited !== null && form !== wizard.edited.form,
  );

  usePreventRemove(isSending || isReporting || isChanged, async ({ data }) => {
    // A listing that is on its way arrives in a moment, and then the seller is told how it went.
    if (isSending || isReportingDamage(wizard)) return;
    const mayLeave =
      !hasUnsavedChanges(wizard) ||
      (await confirm({
        title: 'Discard your changes?',
        message: 'What you have changed in this listing has not been saved.',
        action: 'Discard',
        cancel: 'Keep editing',
        destructive: true,
      }));
    if (mayLeave) navigation.dispatch(data.action);
  });
}
