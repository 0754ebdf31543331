/*
 * Shows the documents already uploaded for one service application, folded away behind a button
 * that carries their number. Each row gives the document's facts, a link if it has a URL, and a
 * delete button while it is pending. Deleting asks for confirmation and then runs through the
 * `actions` object handed in by the parent, which also reports the result.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatNumericDate } from '@/core/formats';
import type { PageActions } from '@/core/loading/usePageActions';
import { openUrlOrAlert } from '@/core/openUrlOrAlert';
import { confirm } from '@/platform/dialog';
import { AppText } from '@/ui/AppText';
import { Badge, type Tone } from '@/ui/Badge';
import { Button } from '@/ui/Button';
import { DeleteButton } from '@/ui/DeleteButton';
import { TextLink } from '@/ui/TextLink';
import { SetupPart } from './SetupSection';
import { type CapabilityAttachment, deleteCapabilityAttachment } from './verificationApi';

interface DocumentHistoryProps {
  capabilityId: string;
  attachments: readonly CapabilityAttachment[];
  /**
   * Owned by the parent, so a deletion here also locks the parent's buttons that depend on
   * `actions.busy`.
   */
  actions: PageActions;
}

export function DocumentHistory({ capabilityId, attachments, actions }: DocumentHistoryProps) {
  const [isShown, setShown] = useState(false);

  // The attachment's id serves as the action's key, so `isRunning(attachment.id)` shows progress
  // on the row being deleted while `busy` disables the delete buttons of the others.
  async function deleteDocument(attachmentId: string) {
    const isConfirmed = await confirm({
      title: 'Delete pending document?',
      message: 'Reviewed documents remain on record.',
      action: 'Delete',
      cancel: 'Keep',
      destructive: true,
    });
    // Nothing is sent and no result is shown when the user keeps the document.
    if (!isConfirmed) return;
    await actions.run(attachmentId, () => deleteCapabilityAttachment(capabilityId, attachmentId), {
      successMessage: 'Pending evidence removed.',
      errorMessage: 'Could not remove pending document.',
    });
  }

  return (
    <SetupPart>
      <Button
        fullWidth
        variant="outline"
        label={isShown ? 'Hide document history' : `Show document history (${attachments.length})`}
        onPress={() => setShown(!isShown)}
      />
      {isShown ? (
        <AppText kind="note">
          {attachments.length > 0
            ? 'Older documents remain for audit. They are not additional requirements.'
            : 'No previously uploaded documents.'}
        </AppText>
      ) : null}
      {isShown
        ? attachments.map((attachment) => (
            <SetupPart key={attachment.id}>
              <DocumentFacts attachment={attachment} />
              {attachment.url ? (
                <TextLink
                  label="Open evidence"
                  accessibilityLabel={`Open evidence: ${getTitle(attachment)}`}
                  onPress={() => openUrlOrAlert(attachment.url ?? '', openError)}
                />
              ) : null}
              {attachment.evidenceStatus === 'PENDING' ? (
                <DeleteButton
                  size="sm"
                  label="Delete pending document"
                  loading={actions.isRunning(attachment.id)}
                  disabled={actions.busy}
                  onPress={() => deleteDocument(attachment.id)}
                />
              ) : null}
            </SetupPart>
          ))
        : null}
    </SetupPart>
  );
}

const openError = { title: 'This document can’t be opened', message: 'Refresh the page and try again.' };

/**
 * Uses `||` rather than `??`, so an empty label also falls through to the evidence type and then
 * to the fixed text.
 */
const getTitle = ({ label, evidenceType }: CapabilityAttachment) =>
  label || evidenceType || 'Verification evidence';

/**
 * Partial, because the status is a plain string here and may have no entry. Such a status gets the
 * tone 'over' from `DocumentFacts`.
 */
const tones: Partial<Record<string, Tone>> = { PENDING: 'planned', APPROVED: 'good', REJECTED: 'failed' };

function DocumentFacts({ attachment }: { attachment: CapabilityAttachment }) {
  const { evidenceStatus, createdAt, evidenceExpiresAt, evidenceReviewNote } = attachment;
  // A document without a status is shown as PENDING, with the tone 'planned'.
  const status = evidenceStatus ?? 'PENDING';
  // Without an expiry date the whole part is left out, separator included, so the line reads just
  // "Uploaded" and the date. With one, it continues with " · Expires" and the second date.
  const expiry = evidenceExpiresAt
    ? ` · Expires ${formatNumericDate(evidenceExpiresAt, 'Not recorded')}`
    : '';
  return (
    <View style={styles.facts}>
      <AppText kind="rowTitle">{getTitle(attachment)}</AppText>
      <Badge tone={tones[status] ?? 'over'}>{status}</Badge>
      <AppText kind="fact">{`Uploaded ${formatNumericDate(createdAt, 'Not recorded')}${expiry}`}</AppText>
      {evidenceReviewNote ? <AppText kind="note">{evidenceReviewNote}</AppText> : null}
    </View>
  );
}

const styles = StyleSheet.create({ facts: { gap: 6 } });
