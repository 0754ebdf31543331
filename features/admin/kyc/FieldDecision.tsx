/*
 * Shows one field of a dealer's application with a choice between approving and rejecting it, and
 * a text field for the reason once it is rejected. The component keeps no state. The decision
 * comes in as a prop, and each press or edit goes out through `onChange`, whose caller has to pass
 * the updated decision back in.
 */
import { StyleSheet, View } from 'react-native';
import type { DealerKyc } from '@/data/dealership/dealerKyc';
import { AppText } from '@/ui/AppText';
import { Badge, type Tone, toneColors } from '@/ui/Badge';
import { cardTint } from '@/ui/cardTint';
import { Colors } from '@/ui/colors';
import { type IconName, Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { SideBySide } from '@/ui/SideBySide';
import { TextField } from '@/ui/TextField';
import { Radius } from '@/ui/tokens';
import type { DecisionMap, KycReviewField } from './kycReviewRules';
import { renderFieldValue } from './renderFieldValue';

type Decision = DecisionMap[string];

interface FieldDecisionProps {
  field: KycReviewField;
  /**
   * The whole application is needed, because the VAT number's text also depends on
   * `vatRegistered`.
   */
  kyc: DealerKyc;
  decision: Decision;
  /** Whether the dealer has changed the value since the review was opened. */
  isChanged: boolean;
  disabled: boolean;
  /**
   * Gets only the part that changes, so the caller must merge it into the decision. A press on
   * Approve sends no note, which lets a typed note survive a switch to Approve and back.
   */
  onChange: (change: Partial<Decision>) => void;
}

export function FieldDecision({ field, kyc, decision, isChanged, disabled, onChange }: FieldDecisionProps) {
  const { id, label } = field;
  // Any status other than 'REJECTED' is shown as approved, so one of the two toggles is always
  // chosen.
  const isRejected = decision.status === 'REJECTED';
  // Only an explicit false counts. If it isn't known whether the dealer is registered, the VAT
  // number itself is rendered.
  const isWithoutVat = id === 'vatNumber' && kyc.vatRegistered === false;
  return (
    <View style={[styles.field, isRejected && styles.rejected]}>
      <AppText kind="caption">{label}</AppText>
      {isChanged ? <Badge tone="waiting">Changed</Badge> : null}
      {renderFieldValue(field, isWithoutVat ? 'Not VAT registered' : kyc[id])}
      <SideBySide>
        <Toggle
          label="Approve"
          name={`Approve ${label}`}
          icon="checkmark"
          tone="good"
          isChosen={!isRejected}
          disabled={disabled}
          onPress={() => onChange({ status: 'APPROVED' })}
        />
        <Toggle
          label="Reject"
          name={`Reject ${label}`}
          icon="close"
          tone="failed"
          isChosen={isRejected}
          disabled={disabled}
          onPress={() => onChange({ status: 'REJECTED' })}
        />
      </SideBySide>
      {isRejected ? (
        <TextField
          multiline
          hasHiddenLabel
          label={`What is wrong with ${label}`}
          placeholder="Explain what the dealer needs to fix…"
          editable={!disabled}
          value={decision.note}
          onChangeText={(note) => onChange({ note })}
        />
      ) : null}
    </View>
  );
}

interface ToggleProps {
  label: string;
  /**
   * What screen readers announce. It includes the field's label, because the visible "Approve" and
   * "Reject" are the same for every field.
   */
  name: string;
  icon: IconName;
  tone: Tone;
  isChosen: boolean;
  disabled: boolean;
  onPress: () => void;
}

/**
 * A radio rather than a button, since the two toggles exclude each other. The tone's colours apply
 * only to the chosen one; the other keeps the neutral border and muted icon. Pressing the chosen
 * toggle again just reports the same status.
 */
function Toggle({ label, name, icon, tone, isChosen, disabled, onPress }: ToggleProps) {
  const { textColor, backgroundColor, borderColor } = toneColors(tone);
  return (
    <Pressable
      role="radio"
      aria-label={name}
      aria-checked={isChosen}
      disabled={disabled}
      onPress={onPress}
      style={[styles.toggle, isChosen && { borderColor, backgroundColor }]}
    >
      <Ionicons name={icon} size={18} color={isChosen ? textColor : Colors.textMuted} />
      <AppText kind="rowTitle" style={isChosen && { color: textColor }}>
        {label}
      </AppText>
    </Pressable>
  );
}

/**
 * A toggle has its border in both states, so choosing it changes colours but not its size.
 */
const styles = StyleSheet.create({
  // The negative margins undo the card's padding.
  field: {
    gap: 8,
    marginHorizontal: -16,
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderTopWidth: 1,
    borderTopColor: Colors.border,
  },
  rejected: { backgroundColor: cardTint(Colors.errorAlpha08) },
  toggle: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    borderRadius: Radius.chip,
    borderWidth: 1,
    borderColor: Colors.border,
  },
});
