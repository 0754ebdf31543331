/*
 * Gives the publish button its handler, which checks the form, publishes it, shows the outcome and
 * then navigates. Only one attempt runs at a time.
 */
import { CommonActions, StackActions, useNavigation } from '@react-navigation/native';
import { createSessionGuard } from '@/core/session/sessionCleanup';
import type { SellWizard } from '@/features/sell/wizard/sellWizard';
import { haptics } from '@/platform/haptics';
import { showDialog } from '@/platform/showDialog';
import { checkReadyToPublish } from './checkReadyToPublish';
import { publishListing } from './publishListing';
import { runUnlessPublishing } from './saveListing';

export function usePublish(wizard: SellWizard): () => Promise<void> {
  const navigation = useNavigation();

  return async function handlePublish() {
    if (wizard.getState().publishing || !checkReadyToPublish(wizard)) return;
    // Created before the work starts, so that a session change during publishing is noticed and
    // the outcome is dropped.
    const isSameSession = createSessionGuard();
    const outcome = await runUnlessPublishing(wizard, () => publishListing(wizard));
    if (!outcome || !isSameSession()) return;
    const { title, message, button = 'OK', navigateTo, isDone, isSuccess } = outcome;
    if (isDone) wizard.setState({ isDone });
    if (isSuccess) haptics.success();
    // An outcome without a title counts as pressed. Dismissing the dialog does too if the form is
    // done, so a finished form still closes; otherwise the seller stays on it.
    const isPressed =
      !title ||
      (await showDialog({ title, message, options: [{ label: button, value: true }], dismissValue: isDone }));
    if (!isPressed || !navigateTo) return;
    // Close the form, but not a screen that was opened above it in the meantime.
    if (isDone) navigation.dispatch({ ...StackActions.pop(), target: navigation.getState()?.key });
    if (navigateTo !== 'back')
      navigation.dispatch(CommonActions.navigate(navigateTo.name, navigateTo.params));
  };
}
