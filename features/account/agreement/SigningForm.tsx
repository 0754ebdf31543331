import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { fullName } from '@/core/session/accountMapping';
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
  sending: boolean;
  onSign: (signature: PartnerAgreementSignature) => void;
  /** Stands above the button: what became of the last attempt. */
  children?: ReactNode;
}

export function SigningForm({ agreement, sending, onSign, children }: SigningFormProps) {
  const userId = useAuthStore((state) => state.user?.id);
  const userName = useAuthStore(({ user }) => fullName(user));
  const [form, setForm] = useState<SignatureValues>({
    businessKind: 'COMPANY',
    legalEntityName: '',
    registrationNumber: '',
    signatoryFullName: userName,
    signatoryCapacity: 'Director / owner',
  });
  // A text that has changed since has to be read again.
  const [readText, setReadText] = useState<string>();
  const hasRead = readText === agreement.sha256;
  const [mayBind, setMayBind] = useState(false);
  const change = (fields: Partial<SignatureValues>) => setForm((current) => ({ ...current, ...fields }));

  // The signature is that of the person who is signed in.
  useEffect(() => setForm((current) => ({ ...current, signatoryFullName: userName })), [userId, userName]);

  function sign() {
    const signature = hasRead && mayBind && toSignature(form, agreement);
    if (signature) return onSign(signature);
    void alert({
      title: 'Signature incomplete',
      message:
        'Enter your legal business name, company number where applicable, full signing name and position. Accept both declarations.',
    });
  }

  const input = (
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
      onChangeText={(text) => change({ [field]: text })}
    />
  );

  return (
    <AgreementCard title="Sign electronically for your business">
      <AppText kind="note">Choose the legal entity you have authority to bind.</AppText>
      <FormLockContext value={sending}>
        <View role="radiogroup" aria-label="Legal business type" style={styles.kinds}>
          <FieldLabel text="Legal business type" />
          {businessKinds.map(({ value, label }) => (
            <ChoiceRow
              key={value}
              label={label}
              isChosen={value === form.businessKind}
              onPress={() => change({ businessKind: value })}
            />
          ))}
        </View>
        {input('Full legal business name', 'Company name / legal name of sole trader', 'legalEntityName')}
        {form.businessKind === 'COMPANY'
          ? input('Company registration number', 'Companies House number', 'registrationNumber')
          : null}
        {input('Full legal name of signatory', 'Your full legal name', 'signatoryFullName')}
        {input(
          'Position / authority to sign',
          'Director, owner, partner or authorised representative',
          'signatoryCapacity',
        )}
        <SwitchRow
          label="I have read the full agreement and all applicable schedules and expressly agree for the named business."
          value={hasRead}
          onChange={(value) => setReadText(value ? agreement.sha256 : undefined)}
        />
        <SwitchRow
          label="I am authorised to bind this business and intend my typed name and acceptance to constitute my electronic signature."
          value={mayBind}
          onChange={setMayBind}
        />
      </FormLockContext>
      {children}
      <PrimaryCTA
        label="ACCEPT & ELECTRONICALLY SIGN"
        isLoading={sending}
        disabled={!hasRead || !mayBind}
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
