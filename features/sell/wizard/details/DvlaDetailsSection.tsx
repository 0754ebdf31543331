/*
 * Shows the registration, MOT and tax details of a vehicle in a collapsible box. Most values are
 * editable form fields, while the V5C and first registration dates are display only. The MOT
 * history is parsed from the form and shown as rows that expand one at a time. Closed, the box
 * sums up the MOT status and whether vehicle data is present.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AnswerGrid } from '@/features/sell/wizard/fields/AnswerGrid';
import { FormTextField } from '@/features/sell/wizard/fields/FormTextField';
import { SL } from '@/features/sell/wizard/fields/SL';
import { isFieldLocked } from '@/features/sell/wizard/form/lockedFields';
import type { SellForm } from '@/features/sell/wizard/form/sellForm';
import { useSellForm, useSellWizard } from '@/features/sell/wizard/useSellWizard';
import { displayDate } from '@/features/vehicle/shared/facts/displayDate';
import { MotTestRow } from '@/features/vehicle/shared/facts/MotTestRow';
import { readMotTests } from '@/features/vehicle/shared/facts/motTests';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { CollapsibleBox } from './CollapsibleBox';
import { FieldRow } from './FieldRow';

/**
 * With the status "Valid" and a registration month set, this gives "MOT: Valid · Vehicle data
 * loaded". Without a status, the MOT part and its separator are left out.
 */
function getSummary({ motStatus, monthOfFirstRegistration }: SellForm): string {
  // The month of first registration serves as the sign that data has been loaded; the other fields
  // are not checked.
  const dataStatus = monthOfFirstRegistration
    ? 'Vehicle data loaded'
    : 'Review or enter extra registration details';
  return motStatus ? `MOT: ${motStatus} · ${dataStatus}` : dataStatus;
}

export const DvlaDetailsSection = () => (
  <CollapsibleBox name="registers" title="MOT, tax and DVLA details" getSummary={getSummary}>
    <AppText kind="rowTitle">Registration & Compliance</AppText>
    <AppText kind="note">
      These fields are auto-filled from the DVLA and MOT databases, but can be manually adjusted.
    </AppText>
    <ReadOnlyFacts />
    <FieldRow wide>
      <FormTextField name="motStatus" label="MOT STATUS" placeholder="e.g. Valid" />
      <FormTextField name="motExpiryDate" label="MOT EXPIRY DATE" placeholder="YYYY-MM-DD" />
    </FieldRow>
    <FieldRow wide>
      <FormTextField name="taxStatus" label="TAX STATUS" placeholder="e.g. Taxed" />
      <FormTextField name="taxDueDate" label="TAX DUE DATE" placeholder="YYYY-MM-DD" />
    </FieldRow>
    <FormTextField name="typeApproval" label="TYPE APPROVAL" placeholder="e.g. M1" />
    <FormTextField name="wheelplan" label="WHEELPLAN" placeholder="e.g. 2 AXLE RIGID BODY" />
    <VinField />
    <MotTests />
  </CollapsibleBox>
);

/**
 * Hidden altogether when the VIN is locked, rather than shown disabled. The hook runs before the
 * early return, so the hook order stays the same on every render.
 */
function VinField() {
  if (isFieldLocked(useSellWizard(), 'vin')) return null;
  return (
    <FormTextField
      name="vin"
      label="VIN"
      placeholder="17-character VIN"
      hint="Optional — from VIN database"
      autoCapitalize="characters"
    />
  );
}

/**
 * A date that displayDate cannot turn into text falls back to an empty string, which keeps both
 * rows in the grid.
 */
function ReadOnlyFacts() {
  const v5cIssueDate = useSellForm((form) => form.dateOfLastV5CIssued);
  const registrationDate = useSellForm((form) => form.monthOfFirstRegistration);
  return (
    <AnswerGrid
      answers={[
        ['LAST V5C ISSUED', displayDate(v5cIssueDate) ?? ''],
        ['FIRST REGISTERED', displayDate(registrationDate) ?? ''],
      ]}
    />
  );
}

/**
 * Upper limit on the rows shown; the history in the form is not shortened.
 */
const MAX_TESTS = 5;

function MotTests() {
  // Holds the id of the one expanded test, or undefined for none. Opening another row closes the
  // first, and pressing the open row sets undefined. The state goes when the box closes and
  // unmounts this component.
  const [openId, setOpenId] = useState<string>();
  // Keeps the first five in the order readMotTests returns them, so seven tests show as five. An
  // empty result hides the heading too.
  const tests = readMotTests(useSellForm((form) => form.motHistory)).slice(0, MAX_TESTS);
  if (tests.length === 0) return null;
  return (
    <View>
      <SL label="MOT HISTORY" />
      {tests.map((test, index) => (
        <View key={test.id} style={index > 0 && styles.next}>
          <MotTestRow
            test={test}
            isOpen={test.id === openId}
            onPress={() => setOpenId(test.id === openId ? undefined : test.id)}
          />
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  next: { borderTopWidth: 1, borderTopColor: Colors.border },
});
