/*
 * Asks for trim, drive type, service history, faults and keys, and writes each answer to the sell
 * form under its field name. The fault questions go through `Field`, which hands its value and
 * handlers to a render function, because they need their own input component.
 */
import { FaultDeclarationField } from '@/features/sell/wizard/fields/FaultDeclarationField';
import { Field } from '@/features/sell/wizard/fields/Field';
import { PickAnswer } from '@/features/sell/wizard/fields/PickAnswer';
import { SectionBox } from '@/features/sell/wizard/fields/SectionBox';
import { TextAnswer } from '@/features/sell/wizard/fields/TextAnswer';
import {
  SELL_DRIVE_TYPE_OPTIONS,
  SELL_KEY_OPTIONS,
  SELL_SERVICE_HISTORY_OPTIONS,
} from '@/features/sell/wizard/form/sellOptions';
import { isCaravan } from '@/features/sell/wizard/form/vehicleWords';
import { useSellForm } from '@/features/sell/wizard/useSellWizard';

export function ModelSection() {
  // Selected as a single flag, so that the questions adapt together: when it is true, the drive
  // type disappears and the remaining `required` marks are switched off, with the label of the
  // keys saying so too.
  const isTowed = useSellForm(isCaravan);
  return (
    <SectionBox title="Model Details">
      <TextAnswer name="variant" label="VARIANT / TRIM" placeholder="e.g. S-Line, M Sport, Ghia" />
      {isTowed ? null : <PickAnswer name="driveType" label="DRIVE TYPE" options={SELL_DRIVE_TYPE_OPTIONS} />}
      <PickAnswer
        required={!isTowed}
        name="serviceHistory"
        label="SERVICE HISTORY"
        options={SELL_SERVICE_HISTORY_OPTIONS}
      />
      <Field name="mechanicalIssues">
        {(field) => <FaultDeclarationField required={!isTowed} kind="mechanical" {...field} />}
      </Field>
      <Field name="electricalIssues">
        {(field) => <FaultDeclarationField required={!isTowed} kind="electrical" {...field} />}
      </Field>
      <PickAnswer
        required={!isTowed}
        name="numberOfKeys"
        label={isTowed ? 'NUMBER OF KEYS (OPTIONAL)' : 'NUMBER OF KEYS'}
        options={SELL_KEY_OPTIONS}
      />
    </SectionBox>
  );
}
