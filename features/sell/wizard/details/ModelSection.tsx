import { FaultDeclarationField } from '../fields/FaultDeclarationField';
import { Field } from '../fields/Field';
import { PickAnswer } from '../fields/PickAnswer';
import { SectionBox } from '../fields/SectionBox';
import { TextAnswer } from '../fields/TextAnswer';
import { SELL_DRIVE_TYPE_OPTIONS, SELL_KEY_OPTIONS, SELL_SERVICE_HISTORY_OPTIONS } from '../form/sellOptions';
import { isCaravan } from '../form/vehicleWords';
import { useSellForm } from '../useSellWizard';

export function ModelSection() {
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
