/*
 * Collects the signatory's details and two declarations, then hands a finished signature to the
 * parent. Typed text stays raw in `form`; pressing the button runs `sign`, which passes it through
 * `toSignature` and calls `onSign`, or shows an alert when something is missing. Sending is left
 * to the parent, which reports it through `isSending`; that value reaches the inputs by
 * `FormLockContext` and the button by `isLoading`. The reading declaration is bound to the
 * agreement's hash, and the signing name follows the signed-in user.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getFullName } from '@/core/session/accountMapping';
import { useAuthStore } from '@/core/session/authStore';
import { alert } from '@/platform/dialog';
import { AppText } from '@/ui/AppText';
import { ChoiceRow } from '@/ui/ChoiceRow';
import { FieldLabel } from '@/ui/FieldLabel';
import { FormLockContext } from '@/ui/formLock';
import { PrimaryCTA } from '@/ui/PrimaryCTA';
import { SwitchRow } from '@/ui/SwitchRow';
import { TextField } from '@/ui/TextField';
import { AgreementCard } from './AgreementCard';
import type { PartnerAgreement, PartnerAgreementSignature } from './partnerAgreementApi';
import { businessKinds, type SignatureValues, toSignature } from './signatureRules';

interface SigningFormProps {
  agreement: PartnerAgreement;
  isSending: boolean;
  onSign: (signature: PartnerAgreementSignature) => void;
  /** Shown above the button, for example an error. */
  children?: ReactNode;
}

export function SigningForm({ agreement, isSending, onSign, children }: SigningFormProps) {
  // Needed only as a dependency of the effect below: if two users share the same name, the change
  // of id still resets the name field.
  const userId = useAuthStore((state) => state.user?.id);
  const userName = useAuthStore(({ user }) => getFullName(user));
  const [form, setForm] = useState<SignatureValues>({
    businessKind: 'COMPANY',
    legalEntityName: '',
    registrationNumber: '',
    signatoryFullName: userName,
    signatoryCapacity: 'Director / owner',
  });
  // If the text has changed, the user must read it again.
  const [readSha256, setReadSha256] = useState<string>();
  // Derived, not stored: a tick made for hash A turns false in the same render that brings hash B,
  // so no effect has to reset it. Before the first tick the state is undefined, which matches no
  // hash.
  const hasRead = readSha256 === agreement.sha256;
  const [isAuthorised, setAuthorised] = useState(false);
  // Merges into the latest state through the updater form, so two changes in one batch both
  // survive and the fields not named keep their values.
  const updateForm = (fields: Partial<SignatureValues>) => setForm((current) => ({ ...current, ...fields }));

  // If another user signs in, or the user's name changes, replace the signatory's name.
  useEffect(() => setForm((current) => ({ ...current, signatoryFullName: userName })), [userId, userName]);

  function sign() {
    // `&&` stops at the first false, so `toSignature` runs only when both declarations are
    // accepted. The result is false, null or a signature. With both switches on, a business name
    // of "AB" still gives null and leads to the alert.
    const signature = hasRead && isAuthorised && toSignature(form, agreement);
    if (signature) return onSign(signature);
    void alert({
      title: 'Signature incomplete',
      message:
        'Enter your legal business name, company number where applicable, full signing name and position. Accept both declarations.',
    });
  }

  // `businessKind` is excluded because it must be one of the fixed kinds, which the choice rows
  // set; the other fields take free text.
  const renderInput = (
    label: string,
    placeholder: string,
    field: Exclude<keyof SignatureValues, 'businessKind'>,
  ) => (
    <TextField
      label={label}
      placeholder={placeholder}
      autoCapitalize="words"
      maxLength={254}
      value={form[field]}
      onChangeText={(text) => updateForm({ [field]: text })}
    />
  );

  return (
    <AgreementCard title="Sign electronically for your business">
      <AppText kind="note">Choose the legal entity you have authority to bind.</AppText>
      <FormLockContext value={isSending}>
        <View role="radiogroup" aria-label="Legal business type" style={styles.kinds}>
          <FieldLabel text="Legal business type" />
          {businessKinds.map(({ value, label }) => (
            <ChoiceRow
              key={value}
              label={label}
              isChosen={value === form.businessKind}
              onPress={() => updateForm({ businessKind: value })}
            />
          ))}
        </View>
        {renderInput(
          'Full legal business name',
          'Company name / legal name of sole trader',
          'legalEntityName',
        )}
        {form.businessKind === 'COMPANY'
          ? renderInput('Company registration number', 'Companies House number', 'registrationNumber')
          : null}
        {renderInput('Full legal name of signatory', 'Your full legal name', 'signatoryFullName')}
        {renderInput(
          'Position / authority to sign',
          'Director, owner, partner or authorised representative',
          'signatoryCapacity',
        )}
        <SwitchRow
          label="I have read the full agreement and all applicable schedules and expressly agree for the named business."
          value={hasRead}
          onChange={(value) => setReadSha256(value ? agreement.sha256 : undefined)}
        />
        <SwitchRow
          label="I am authorised to bind this business and intend my typed name and acceptance to constitute my electronic signature."
          value={isAuthorised}
          onChange={setAuthorised}
        />
      </FormLockContext>
      {children}
      <PrimaryCTA
        label="ACCEPT & ELECTRONICALLY SIGN"
        isLoading={isSending}
        disabled={!hasRead || !isAuthorised}
        onPress={sign}
      />
      <AppText kind="note">
        The authenticated signer, exact version, document fingerprint and server acceptance time are retained
        as evidence.
      </AppText>
    </AgreementCard>
  );
}

const styles = StyleSheet.create({ kinds: { gap: 8 } });
