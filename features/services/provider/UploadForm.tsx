/*
 * Collects the details of one insurance certificate and uploads it as evidence for a capability.
 * The chosen file has its own state beside the form's values, and `upload` checks the dates before
 * it sends both. Choosing a file runs in a local action, but the upload runs in the page's
 * `actions`, so other work on the page also locks these fields and disables the button.
 */
import { useState } from 'react';
import { useAction } from '@/core/loading/useAction';
import { useForm } from '@/core/loading/useForm';
import type { PageActions } from '@/core/loading/usePageActions';
import { pickValidDocument } from '@/data/uploads';
import type { PickedDocument } from '@/platform/documentPicker';
import { ActionResult } from '@/ui/ActionResult';
import { Button } from '@/ui/Button';
import { FormField } from '@/ui/FormField';
import { FormLockContext } from '@/ui/formLock';
import { dateError } from './evidenceRules';
import { type CapabilityRequirement, uploadCapabilityAttachment } from './verificationApi';

interface UploadFormProps {
  capabilityId: string;
  requirement: CapabilityRequirement;
  actions: PageActions;
  /**
   * Called only after the upload has succeeded.
   */
  onSent: () => void;
}

export function UploadForm({ capabilityId, requirement, actions, onSent }: UploadFormProps) {
  const { type, title, expiryRequired } = requirement;
  const picking = useAction({ fallbackMessage: 'Could not choose a document.' });
  const [file, setFile] = useState<PickedDocument>();
  const form = useForm({
    initialValues: { issuer: '', reference: '', validFrom: '', expiresAt: '' },
    order: ['issuer', 'reference', 'validFrom', 'expiresAt'],
  });
  const { values } = form;
  // Asks only whether an expiry date is there, not whether it is valid: "soon" enables the button,
  // and `upload` then shows the error from `dateError`. Spaces alone count as missing.
  const isComplete = file && (!expiryRequired || values.expiresAt.trim());

  const pickFile = () =>
    picking.run(async () => {
      // If nothing is returned, the file chosen earlier stays selected.
      const chosen = await pickValidDocument('File too large. Choose a file up to 10 MB.');
      if (chosen) setFile(chosen);
    });

  function upload() {
    // `ActionResult` prefers the error from choosing a file, so an old one would hide the outcome
    // of this upload.
    picking.setError(null);
    const error = dateError(values, requirement);
    // Also stops if only the file is missing. `error` is `null` then, so no message is set. After
    // this line, `send` can rely on `file`.
    if (error || !file) return actions.setError(error);
    const send = async () => {
      await uploadCapabilityAttachment(capabilityId, file, { evidenceType: type, label: title, ...values });
      onSent();
    };
    void actions.run('upload', send, {
      successMessage:
        'Insurance certificate uploaded for review. Previously approved evidence stays on record.',
      errorMessage: 'Could not upload insurance certificate.',
    });
  }

  return (
    <>
      <FormLockContext value={actions.busy}>
        <FormField {...form.getFieldProps('issuer')} label="Insurer" placeholder="Insurer / organisation" />
        <FormField
          {...form.getFieldProps('reference')}
          label="Policy reference"
          placeholder="Policy reference"
        />
        <FormField
          {...form.getFieldProps('validFrom')}
          label="Valid from"
          placeholder="Valid from YYYY-MM-DD (optional)"
          autoCapitalize="none"
        />
        <FormField
          {...form.getFieldProps('expiresAt')}
          label="Expiry date"
          placeholder={`Expiry YYYY-MM-DD (${expiryRequired ? 'required' : 'optional'})`}
          autoCapitalize="none"
        />
        <Button
          fullWidth
          variant="outline"
          label={file?.name || 'Choose PDF or image (max 10 MB)'}
          onPress={pickFile}
        />
      </FormLockContext>
      <ActionResult notice={actions.notice} error={picking.error ?? actions.error} />
      <Button
        fullWidth
        label="Upload for review"
        loading={actions.isRunning('upload')}
        disabled={actions.busy || !isComplete}
        onPress={upload}
      />
    </>
  );
}
