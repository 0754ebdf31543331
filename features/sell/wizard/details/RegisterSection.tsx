/*
 * Builds a folded group with the registration, tax and MOT data of the vehicle. Some facts are
 * only displayed, others can be corrected in text fields, and the latest answers come straight
 * from the sell form. The VIN field, the fixed facts and the test list are components of their
 * own, so they read the form only while the fold is open.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AnswerGrid } from '@/features/sell/wizard/fields/AnswerGrid';
import { SL } from '@/features/sell/wizard/fields/SL';
import { TextAnswer } from '@/features/sell/wizard/fields/TextAnswer';
import type { SellForm } from '@/features/sell/wizard/form/sellForm';
import { isSettled } from '@/features/sell/wizard/form/settled';
import { useSellForm, useSellWizard } from '@/features/sell/wizard/useSellWizard';
import { displayDate } from '@/features/vehicle/offered/facts/displayDate';
import { MotTestRow } from '@/features/vehicle/offered/facts/MotTestRow';
import { readMotTests } from '@/features/vehicle/offered/facts/motTests';
import { Colors } from '@/ui/colors';
import { Words } from '@/ui/Words';
import { FieldRow } from './FieldRow';
import { FoldBox } from './FoldBox';

/**
 * Builds the line for the closed fold. With the status "Valid" and a month of first registration
 * it gives "MOT: Valid · Vehicle data loaded"; without a status, the MOT part is left out and the
 * second part stands alone.
 */
function standing({ motStatus, monthOfFirstRegistration }: SellForm): string {
  // The month of first registration serves as the sign that vehicle data has arrived.
  const rest = monthOfFirstRegistration
    ? 'Vehicle data loaded'
    : 'Review or enter extra registration details';
  return motStatus ? `MOT: ${motStatus} · ${rest}` : rest;
}

/** What the official registers say, for the few sellers who must put it right. */
export const RegisterSection = () => (
  <FoldBox name="registers" title="MOT, tax and DVLA details" summary={standing}>
    <Words kind="rowTitle">Registration & Compliance</Words>
    <Words kind="note">
      These fields are auto-filled from the DVLA and MOT databases, but can be manually adjusted.
    </Words>
    <FixedFacts />
    <FieldRow wide>
      <TextAnswer name="motStatus" label="MOT STATUS" placeholder="e.g. Valid" />
      <TextAnswer name="motExpiryDate" label="MOT EXPIRY DATE" placeholder="YYYY-MM-DD" />
    </FieldRow>
    <FieldRow wide>
      <TextAnswer name="taxStatus" label="TAX STATUS" placeholder="e.g. Taxed" />
      <TextAnswer name="taxDueDate" label="TAX DUE DATE" placeholder="YYYY-MM-DD" />
    </FieldRow>
    <TextAnswer name="typeApproval" label="TYPE APPROVAL" placeholder="e.g. M1" />
    <TextAnswer name="wheelplan" label="WHEELPLAN" placeholder="e.g. 2 AXLE RIGID BODY" />
    <VinAnswer />
    <MotTests />
  </FoldBox>
);

/**
 * Leaves the field out when `isSettled` reports the VIN as settled for this wizard. The hook is
 * called on each render, before the early return, as React requires.
 */
function VinAnswer() {
  if (isSettled(useSellWizard(), 'vin')) return null;
  return (
    <TextAnswer
      name="vin"
      label="VIN"
      placeholder="17-character VIN"
      hint="Optional — from VIN database"
      autoCapitalize="characters"
    />
  );
}

/**
 * These two dates have no input here. `displayDate` may give no text for a date, and the answer is
 * then empty.
 */
function FixedFacts() {
  const issued = useSellForm((form) => form.dateOfLastV5CIssued);
  const registered = useSellForm((form) => form.monthOfFirstRegistration);
  return (
    <AnswerGrid
      answers={[
        ['LAST V5C ISSUED', displayDate(issued) ?? ''],
        ['FIRST REGISTERED', displayDate(registered) ?? ''],
      ]}
    />
  );
}

/**
 * Upper limit of listed tests. The first ones are taken in the order that `readMotTests` returns,
 * so that order decides which are left out.
 */
const RECENT = 5;

function MotTests() {
  // Holds one id for the whole list, so opening a test closes the one opened before, and pressing
  // the open test again sets `undefined` and closes it.
  const [openId, setOpenId] = useState<string>();
  const tests = readMotTests(useSellForm((form) => form.motHistory)).slice(0, RECENT);
  if (tests.length === 0) return null;
  return (
    <View>
      <SL label="MOT HISTORY" />
      {tests.map((test, place) => (
        <View key={test.id} style={place > 0 && styles.next}>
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
