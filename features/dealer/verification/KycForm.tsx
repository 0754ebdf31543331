import { StyleSheet, View } from 'react-native';
import { ukDay } from '@/core/formats';
import { type DealerKyc, isKycAwaitingReview, isKycFeePaid, kycDocuments } from '@/data/dealership/dealerKyc';
import { LegalFormChoice } from '@/features/dealer/LegalFormChoice';
import { Card } from '@/ui/Card';
import { ChoiceRow } from '@/ui/ChoiceRow';
import { Colors } from '@/ui/colors';
import { StateNote } from '@/ui/StateNote';
import { TextField } from '@/ui/TextField';
import { Words } from '@/ui/Words';
import { DocumentField } from './DocumentField';
import { kycSections } from './kycFields';
import { StatusBanner } from './StatusBanner';
import type { KycForm as Form } from './useKycForm';

interface KycFormProps {
  kyc: DealerKyc | null;
  form: Form;
  isReverifying: boolean;
  /** An approved application rests on what it says. */
  readOnly: boolean;
}

/** All that a dealership tells about itself to be verified. */
export function KycForm({ kyc, form, isReverifying, readOnly }: KycFormProps) {
  const { draft } = form;
  const isFeePaid = kyc !== null && isKycFeePaid(kyc);

  return (
    <>
      <View style={styles.notes}>
        <StatusBanner kyc={kyc} />
        {kyc?.status === 'APPROVED' && isReverifying ? (
          <StateNote
            tone="waiting"
            icon="swap-horizontal-outline"
            title="Re-verify legal business type"
            text="Your account stays verified until you submit a different legal business type. After submission, verification becomes Pending while Velostra reviews the new identity. Your existing £1 verification payment is retained."
          />
        ) : null}
        {kyc && isKycAwaitingReview(kyc) ? (
          <StateNote
            tone="waiting"
            icon="create-outline"
            title="Editing application under review"
            text="Submit the corrected legal business type to restart review. Your £1 payment remains valid."
          />
        ) : null}
        {readOnly ? null : (
          <Card padded style={styles.intro}>
            <Words kind="cardTitle">Business KYC Verification</Words>
            <Words>
              Complete this form to get your dealership verified. Approval unlocks full platform features.
            </Words>
            {isFeePaid ? null : (
              <Words kind="note" style={styles.fee}>
                A £1 card payment is required to confirm your application.
              </Words>
            )}
          </Card>
        )}
      </View>

      <View style={styles.section}>
        <Words kind="sectionCapitals">Business type</Words>
        <LegalFormChoice
          chosen={draft.businessType}
          disabled={readOnly}
          onChoose={form.chooseBusinessType}
          soleTraderNote="Sole traders are verified using the owner's photo ID and proof of address. Companies House details are not required."
        />
      </View>

      {kycSections(draft).map(({ title, asksForVat, fields }) => (
        <View key={title} style={styles.section}>
          <Words kind="sectionCapitals">{title}</Words>
          {asksForVat ? (
            <VatChoice isRegistered={draft.vatRegistered} disabled={readOnly} onChoose={form.chooseVat} />
          ) : null}
          {fields.map(({ name, ...field }) => (
            <TextField
              key={name}
              autoCapitalize="none"
              autoCorrect={false}
              maxLength={500}
              editable={!readOnly}
              {...field}
              {...(readOnly && { placeholder: '—' })}
              {...form.text(name)}
            />
          ))}
        </View>
      ))}

      <View style={styles.section}>
        <Words kind="sectionCapitals">Document uploads</Words>
        {kycDocuments(draft).map((document) => (
          <DocumentField
            key={document.field}
            document={document}
            isUploaded={!!draft.documents[document.field]}
            busy={form.isUploadingTo(document.field)}
            error={form.noteOn(document.field)}
            disabled={readOnly}
            onCapture={() => form.upload(document)}
          />
        ))}
      </View>

      <View style={styles.section}>
        <Words kind="sectionCapitals">Verification fee</Words>
        {isFeePaid ? (
          <StateNote
            tone="good"
            icon="checkmark-circle-outline"
            text={`Verification fee paid${kyc.stripeChargedAt ? ` on ${ukDay(kyc.stripeChargedAt)}` : ''}. No further payment needed.`}
          />
        ) : (
          <StateNote
            tone="waiting"
            icon="information-circle-outline"
            text="A non-refundable £1.00 card payment is required to confirm your application — charged once per dealer account via secure Stripe checkout after you submit below."
          />
        )}
      </View>
    </>
  );
}

interface VatChoiceProps {
  isRegistered: boolean;
  disabled: boolean;
  onChoose: (isRegistered: boolean) => void;
}

const VatChoice = ({ isRegistered, disabled, onChoose }: VatChoiceProps) => (
  <View role="radiogroup" aria-label="VAT registration status" style={styles.choices}>
    <ChoiceRow
      label="VAT registered"
      isChosen={isRegistered}
      disabled={disabled}
      onPress={() => onChoose(true)}
    />
    <ChoiceRow
      label="Not VAT registered"
      isChosen={!isRegistered}
      disabled={disabled}
      onPress={() => onChoose(false)}
    />
    {isRegistered ? null : (
      <Words kind="note">
        No VAT number or certificate is needed. Director ID and Companies House evidence are still required.
      </Words>
    )}
  </View>
);

const styles = StyleSheet.create({
  notes: { gap: 12 },
  intro: { gap: 4 },
  fee: { marginTop: 4, color: Colors.warning },
  section: { gap: 16 },
  choices: { gap: 8 },
});
