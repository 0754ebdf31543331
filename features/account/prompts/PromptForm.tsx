/*
 * Forms the common body of the profile prompts: a reason, the caller's fields, a save button and a
 * way to put it off. The caller supplies the fields through `children` and their checked values
 * through `getDetailsOrError`, while this component owns the request, its busy state and its
 * error.
 */
import type { ReactNode } from 'react';
import { useAction } from '@/core/loading/useAction';
import { saveUserDetails } from '@/features/account/form/saveUserDetails';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { FormLockContext } from '@/ui/formLock';
import type { IconName } from '@/ui/icons';
import { RoundIcon } from '@/ui/RoundIcon';

interface PromptFormProps {
  icon: IconName;
  reason: string;
  /**
   * A string is an error message to show; an object is the details to save.
   */
  getDetailsOrError: () => Parameters<typeof saveUserDetails>[0] | string;
  /** Called after saving, and when the user presses "Not now". */
  onDone: () => void;
  /**
   * Receives `submit`, so that a text field can save from the keyboard too.
   */
  children: (submit: () => void) => ReactNode;
}

export function PromptForm({ icon, reason, getDetailsOrError, onDone, children }: PromptFormProps) {
  const save = useAction({ fallbackMessage: 'Could not save. Please try again.' });

  function submit() {
    const details = getDetailsOrError();
    if (typeof details === 'string') return save.setError(details);
    void save.run(async () => {
      // If this rejects, `onDone` is skipped and the sheet isn't dismissed.
      await saveUserDetails(details);
      onDone();
    });
  }

  return (
    <FormLockContext value={save.busy}>
      <RoundIcon icon={icon} size={52} />
      <AppText>{reason}</AppText>
      {children(submit)}
      {save.error ? <AppText kind="error">{save.error}</AppText> : null}
      <Button fullWidth label="SAVE" loading={save.busy} onPress={submit} />
      <Button fullWidth variant="ghost" label="Not now" onPress={onDone} />
    </FormLockContext>
  );
}
