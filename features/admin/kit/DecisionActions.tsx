import { View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { FormField } from '@/ui/FormField';
import { SideBySide } from '@/ui/SideBySide';
import type { UseDecisionActionsResult } from './useDecisions';

/** Makes buttons next to each other equally high, even if only one label wraps. */
const fill = { flexGrow: 1 };

interface DecisionActionsProps {
  id: string;
  /** The record's title. It is the accessibility hint of the approve and reject buttons, to tell the cards apart. */
  subject: string;
  decisions: Omit<UseDecisionActionsResult, 'approve' | 'reject'>;
  approveLabel: string;
  rejectLabel: string;
  reason: { label: string; note?: string; placeholder: string; maxLength: number; sendLabel: string };
  onApprove: () => void;
  onReject: () => void;
}

/** Shows the buttons to approve and reject. A press on the second one replaces them with a form for the reason. */
export function DecisionActions({
  id,
  subject,
  decisions,
  approveLabel,
  rejectLabel,
  reason,
  onApprove,
  onReject,
}: DecisionActionsProps) {
  const { isApproving, isRejecting, openReasonId, setOpenReasonId, getDraft, setDraft } = decisions;
  const isBusy = isApproving(id) || isRejecting(id);
  if (openReasonId !== id) {
    return (
      <SideBySide>
        <Button
          size="sm"
          style={fill}
          label={approveLabel}
          accessibilityHint={subject}
          loading={isApproving(id)}
          disabled={isBusy}
          onPress={onApprove}
        />
        <Button
          size="sm"
          style={fill}
          variant="outline"
          label={rejectLabel}
          accessibilityHint={subject}
          disabled={isBusy}
          onPress={() => setOpenReasonId(id)}
        />
      </SideBySide>
    );
  }
  const { label, note, placeholder, maxLength, sendLabel } = reason;
  return (
    <View style={{ gap: 12 }}>
      <FormField
        multiline
        autoFocus
        label={label}
        placeholder={placeholder}
        maxLength={maxLength}
        editable={!isBusy}
        value={getDraft(id)}
        onChangeText={(text) => setDraft(id, text)}
      />
      {note ? <AppText kind="note">{note}</AppText> : null}
      <SideBySide>
        <Button
          size="sm"
          style={fill}
          variant="outline"
          label="Cancel"
          disabled={isBusy}
          onPress={() => setOpenReasonId(undefined)}
        />
        <Button
          size="sm"
          style={fill}
          variant="dark"
          label={sendLabel}
          loading={isRejecting(id)}
          onPress={onReject}
        />
      </SideBySide>
    </View>
  );
}
