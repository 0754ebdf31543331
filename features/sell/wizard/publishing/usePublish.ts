import { CommonActions, StackActions, useNavigation } from '@react-navigation/native';
import { sameSession } from '@/core/session/putAway';
import type { SellWizard } from '@/features/sell/wizard/sellWizard';
import { choose } from '@/platform/choose';
import { haptics } from '@/platform/haptics';
import { publishListing } from './publishListing';
import { isReadyToPublish } from './readyToPublish';
import { sendAlone } from './saveListing';

/** What the button of the last step does. */
export function usePublish(wizard: SellWizard): () => Promise<void> {
  const navigation = useNavigation();

  return async function handlePublish() {
    if (wizard.getState().publishing || !isReadyToPublish(wizard)) return;
    const isTheirs = sameSession();
    const outcome = await sendAlone(wizard, () => publishListing(wizard));
    if (!outcome || !isTheirs()) return;
    const { title, message, button = 'OK', opens, isDone, isSuccess } = outcome;
    if (isDone) wizard.setState({ isDone });
    if (isSuccess) haptics.success();
    const isPressed =
      !title || (await choose({ title, message, options: [{ label: button, value: true }], left: isDone }));
    if (!isPressed || !opens) return;
    // Nobody comes back to the form of a listing that has been handed in. What was opened over it meanwhile stays.
    if (isDone) navigation.dispatch({ ...StackActions.pop(), target: navigation.getState()?.key });
    if (opens !== 'back') navigation.dispatch(CommonActions.navigate(opens.name, opens.params));
  };
}
