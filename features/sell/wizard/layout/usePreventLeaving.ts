import { useNavigation, usePreventRemove } from '@react-navigation/native';
import { useStore } from 'zustand';
import { getListingChanges } from '@/features/sell/wizard/form/listingBody';
import { createListingPhotoStore } from '@/features/sell/wizard/media/listingPhotoStore';
import type { SellWizard } from '@/features/sell/wizard/sellWizard';
import { alertIfReportingDamage } from '@/features/sell/wizard/stepNavigation';
import { useWizardState } from '@/features/sell/wizard/useSellWizard';
import { confirm } from '@/platform/dialog';

/** Always `false` for new listings, which are saved as drafts. */
function hasUnsavedChanges({ edited, getState, sentFields }: SellWizard): boolean {
  const { form, isDone } = getState();
  return (
    edited !== null && !isDone && Object.keys(getListingChanges(edited.form, form, sentFields)).length > 0
  );
}

function getLeaveQuestion(wizard: SellWizard, isUploading: boolean) {
  if (hasUnsavedChanges(wizard)) {
    return {
      title: 'Discard your changes?',
      message:
        wizard.sentFields.size > 0
          ? 'Some of your changes may already be saved. Check the listing in My Listings.'
          : 'Your changes to this listing haven’t been saved.',
      action: 'Discard',
      cancel: 'Keep editing',
      destructive: true,
    };
  }
  if (!isUploading || wizard.getState().isDone) return null;
  return {
    title: 'Photos are still uploading',
    message: 'Any that haven’t finished may be lost.',
    action: 'Leave',
    cancel: 'Wait',
  };
}

/** Prevents leaving while publishing or reporting damage. Asks first if changes or uploads may be lost. */
export function usePreventLeaving(wizard: SellWizard): void {
  const navigation = useNavigation();
  const isUploading = useStore(wizard.getStore(createListingPhotoStore), ({ uploads }) =>
    uploads.some(({ hasFailed }) => !hasFailed),
  );
  const isSending = useWizardState(({ publishing }) => publishing);
  const isReporting = useWizardState(({ damageReportOpen }) => damageReportOpen);
  const isChanged = useWizardState(
    ({ form, isDone }) => !isDone && wizard.edited !== null && form !== wizard.edited.form,
  );

  usePreventRemove(isSending || isReporting || isChanged || isUploading, async ({ data }) => {
    // While `isSending` is `true`, the publish button shows a spinner, so don't show a dialog.
    if (isSending || alertIfReportingDamage(wizard)) return;
    const question = getLeaveQuestion(wizard, isUploading);
    if (!question || (await confirm(question))) navigation.dispatch(data.action);
  });
}
