/*
 * Lays out the dealership's verification form: status notes, business type, details, documents and
 * the fee. Saved facts such as the status and the payment come from `kyc`, while everything the
 * user can edit comes from `form`. The sections and the required documents are worked out from the
 * draft at each render, so a change to it is reflected without further steps. Submitting isn't
 * handled here.
 */
import { StyleSheet, View } from 'react-native';
import { formatDate } from '@/core/formats';
import {
  type DealerKyc,
  getRequiredKycDocuments,
  isKycAwaitingReview,
  isKycFeePaid,
} from '@/data/dealership/dealerKyc';
import { BusinessTypeChoice } from '@/features/dealer/BusinessTypeChoice';
import { AppText } from '@/ui/AppText';
import { Card } from '@/ui/Card';
import { ChoiceRow } from '@/ui/ChoiceRow';
import { Colors } from '@/ui/colors';
import { StatusNote } from '@/ui/StatusNote';
import { TextField } from '@/ui/TextField';
import { DocumentField } from './DocumentField';
import { KycStatusBanner } from './KycStatusBanner';
import { getKycSections } from './kycFields';
import type { KycFormState as Form } from './useKycForm';

interface KycFormProps {
  /**
   * Null leaves out the notes that depend on a status and counts the fee as unpaid.
   */
  kyc: DealerKyc | null;
  form: Form;
  /**
   * Only adds the note about verifying again, and only for an approved application. Whether fields
   * can be edited depends on `readOnly` alone.
   */
  isReverifying: boolean;
  /** Set for an approved application, unless the dealership is verifying again. */
  readOnly: boolean;
}

/**
 * Several notes can appear together. An approved application that is being verified again shows
 * the "Verified" banner and the note on re-verification, and one awaiting review shows its banner
 * and the note on editing.
 */
export function KycForm({ kyc, form, isReverifying, readOnly }: KycFormProps) {
  const { draft } = form;
  // The null check is part of the constant so that TypeScript knows `kyc` is set wherever
  // `isFeePaid` is true. The fee section relies on this when it reads `kyc.stripeChargedAt`
  // without a check of its own.
  const isFeePaid = kyc !== null && isKycFeePaid(kyc);

  // The order of the text field props matters, as later ones win. A field's own settings can
  // override the defaults for capitals, correction and the limit of 500 characters. A read-only
  // form then replaces the placeholder with a dash, so that an empty field reads as blank rather
  // than as a prompt. The props from `form.text` come last and override all of these. `name` is
  // taken out first, because it serves as the key and as the argument of `form.text`.
  return (
    <>
      <View style={styles.notes}>
        <KycStatusBanner kyc={kyc} />
        {kyc?.status === 'APPROVED' && isReverifying ? (
          <StatusNote
            tone="waiting"
            icon="swap-horizontal-outline"
            title="Re-verify legal business type"
            text="Your account stays verified until you submit a different legal business type. After submission, verification becomes Pending while Velostra reviews the new identity. Your existing £1 verification payment is retained."
          />
        ) : null}
        {kyc && isKycAwaitingReview(kyc) ? (
          <StatusNote
            tone="waiting"
            icon="create-outline"
            title="Editing application under review"
            text="Submit the corrected legal business type to restart review. Your £1 payment remains valid."
          />
        ) : null}
        {readOnly ? null : (
          <Card padded style={styles.intro}>
            <AppText kind="cardTitle">Business KYC Verification</AppText>
            <AppText>
              Complete this form to get your dealership verified. Approval unlocks full platform features.
            </AppText>
            {isFeePaid ? null : (
              <AppText kind="note" style={styles.fee}>
                A £1 card payment is required to confirm your application.
              </AppText>
            )}
          </Card>
        )}
      </View>

      <View style={styles.section}>
        <AppText kind="sectionCapitals">Business type</AppText>
        <BusinessTypeChoice
          chosen={draft.businessType}
          disabled={readOnly}
          onChoose={form.chooseBusinessType}
          soleTraderNote="Sole traders are verified using the owner's photo ID and proof of address. Companies House details are not required."
        />
      </View>

      {getKycSections(draft).map(({ title, asksForVat, fields }) => (
        <View key={title} style={styles.section}>
          <AppText kind="sectionCapitals">{title}</AppText>
          {asksForVat ? (
            <VatChoice
              isRegistered={draft.vatRegistered}
              disabled={readOnly}
              onChoose={form.setVatRegistered}
            />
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
        <AppText kind="sectionCapitals">Document uploads</AppText>
        {getRequiredKycDocuments(draft).map((document) => (
          <DocumentField
            key={document.field}
            document={document}
            isUploaded={!!draft.documents[document.field]}
            busy={form.isUploadingTo(document.field)}
            error={form.getReviewNote(document.field)}
            disabled={readOnly}
            onPick={() => form.upload(document)}
          />
        ))}
      </View>

      <View style={styles.section}>
        <AppText kind="sectionCapitals">Verification fee</AppText>
        {isFeePaid ? (
          <StatusNote
            tone="good"
            icon="checkmark-circle-outline"
            text={`Verification fee paid${kyc.stripeChargedAt ? ` on ${formatDate(kyc.stripeChargedAt)}` : ''}. No further payment needed.`}
          />
        ) : (
          <StatusNote
            tone="waiting"
            icon="information-circle-outline"
            text="A non-refundable £1.00 card payment is required to confirm your application — charged once per dealer account via secure Stripe checkout after you submit below."
          />
        )}
      </View>
    </>
  );
}

/**
 * The parent holds the choice, and a press only reports the wanted value.
 */
interface VatChoiceProps {
  /**
   * Both rows are derived from this one value, so exactly one of them is chosen.
   */
  isRegistered: boolean;
  disabled: boolean;
  onChoose: (isRegistered: boolean) => void;
}

/**
 * Declared after `KycForm` although it is a constant. This works because `KycForm` only reads it
 * when it renders, after the whole module has been evaluated. The note on evidence appears only
 * for a business that isn't VAT registered.
 */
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
      <AppText kind="note">
        No VAT number or certificate is needed. Director ID and Companies House evidence are still required.
      </AppText>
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
