/*
 * Renders the model questions as chips, text and fault declarations, each bound to the sell form
 * by its field name. One check of the form, `isCaravan`, decides both which questions appear and
 * which are marked as required.
 */
import { ChipsField } from '@/features/sell/wizard/fields/ChipsField';
import { FaultDeclarationField } from '@/features/sell/wizard/fields/FaultDeclarationField';
import { Field } from '@/features/sell/wizard/fields/Field';
import { FormTextField } from '@/features/sell/wizard/fields/FormTextField';
import { SectionBox } from '@/features/sell/wizard/fields/SectionBox';
import {
  SELL_DRIVE_TYPE_OPTIONS,
  SELL_KEY_OPTIONS,
  SELL_SERVICE_HISTORY_OPTIONS,
} from '@/features/sell/wizard/form/sellOptions';
import { isCaravan } from '@/features/sell/wizard/form/vehicleValues';
import { useSellForm } from '@/features/sell/wizard/useSellWizard';

export function ModelDetailsSection() {
  // When true, the drive type is left out, and service history, faults and keys are no longer
  // marked as required. Leaving out the drive type only hides it: nothing here clears a value that
  // the form already holds.
  const isTowable = useSellForm(isCaravan);
  return (
    <SectionBox title="Model Details">
      <FormTextField name="variant" label="VARIANT / TRIM" placeholder="e.g. S-Line, M Sport, Ghia" />
      {isTowable ? null : (
        <ChipsField name="driveType" label="DRIVE TYPE" options={SELL_DRIVE_TYPE_OPTIONS} />
      )}
      <ChipsField
        required={!isTowable}
        name="serviceHistory"
        label="SERVICE HISTORY"
        options={SELL_SERVICE_HISTORY_OPTIONS}
      />
      <Field name="mechanicalIssues">
        {(field) => <FaultDeclarationField required={!isTowable} kind="mechanical" {...field} />}
      </Field>
      <Field name="electricalIssues">
        {(field) => <FaultDeclarationField required={!isTowable} kind="electrical" {...field} />}
      </Field>
      <ChipsField
        required={!isTowable}
        name="numberOfKeys"
        label={isTowable ? 'NUMBER OF KEYS (OPTIONAL)' : 'NUMBER OF KEYS'}
        options={SELL_KEY_OPTIONS}
      />
    </SectionBox>
  );
}
