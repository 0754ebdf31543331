/*
 * Keeps the texts, document URLs, business type and VAT status in one flat form and builds the
 * nested `KycDraft` from it on each render. The starting values come from the saved record, and
 * comparing with them tells whether a reviewer's note still applies. An upload writes its URL into
 * the same form when it finishes, so the draft, the validation and the notes all see one set of
 * values.
 */
import { useAction } from '@/core/loading/useAction';
import { useForm } from '@/core/loading/useForm';
import {
  type DealerBusinessType,
  type DealerKyc,
  draftFromKyc,
  getKycFieldRequirement,
  type KycDocument,
  type KycDocumentField,
  type KycDraft,
  type KycTextField,
  kycTextFields,
  normalizeBusinessType,
  withBusinessType,
} from '@/data/dealership/dealerKyc';
import { haptics } from '@/platform/haptics';
import { fieldOrder } from './kycFields';
import { pickAndUploadDocument } from './pickAndUploadDocument';

type Values = Record<KycTextField, string> &
  Partial<Record<KycDocumentField, string>> &
  Pick<KycDraft, 'businessType' | 'vatRegistered'>;

/**
 * Each rule needs all the values, because the business type and VAT status decide whether a field
 * is required. Spaces alone fail a required field; an empty optional field passes.
 */
const rules = Object.fromEntries(
  kycTextFields.map((name) => [
    name,
    (value: string, values: Values) =>
      getKycFieldRequirement(name, values) === 'required' && !value.trim() ? 'This field is required' : null,
  ]),
);

function getInitialValues(kyc: DealerKyc | null, initialBusinessType: unknown): Values {
  const { texts, documents, ...form } = draftFromKyc(kyc);
  // Uploading a document creates a record without a status. Its business type isn't the user's choice.
  const businessType = kyc?.status ? form.businessType : normalizeBusinessType(initialBusinessType);
  // `businessType` must come last, or the one within `form` would replace the choice made above.
  return { ...texts, ...documents, ...form, businessType };
}

/**
 * Documents are listed by name, so a new document field has to be added here to reach the draft.
 * The texts follow `kycTextFields` by themselves.
 */
function toKycDraft(values: Values): KycDraft {
  const { businessType, vatRegistered, directorIdProof, proofOfAddress, vatProof, companyRegistrationProof } =
    values;
  const texts = Object.fromEntries(kycTextFields.map((name) => [name, values[name]])) as KycDraft['texts'];
  const documents = { directorIdProof, proofOfAddress, vatProof, companyRegistrationProof };
  return { texts, businessType, vatRegistered, documents };
}

/** Holds the application form: the saved application with the user's changes. */
export function useKycForm(kyc: DealerKyc | null, initialBusinessType: unknown, onChange: () => void) {
  const initialValues = getInitialValues(kyc, initialBusinessType);
  const form = useForm({ initialValues: initialValues, rules, order: fieldOrder, onChange });
  const uploading = useAction({ title: 'Upload failed', fallbackMessage: 'Could not upload document' });
  const draft = toKycDraft(form.values);

  /** Returns the reviewer's note on a rejected value, until the user changes it. */
  function getReviewNote(name: KycTextField | KycDocumentField): string | null {
    const decision = kyc?.documentStatuses?.[name];
    const isUnchanged = form.values[name] === initialValues[name];
    // Changing a rejected value hides its note; typing the old value again brings it back.
    return decision?.status === 'REJECTED' && isUnchanged ? (decision.note ?? null) : null;
  }

  return {
    draft,
    check: form.validate,
    reset: form.reset,
    text(name: KycTextField) {
      const field = form.getFieldProps(name);
      // The form's own error goes before the reviewer's note, as only one can be shown.
      return { ...field, error: field.error ?? getReviewNote(name) };
    },
    getReviewNote,
    chooseBusinessType(businessType: DealerBusinessType) {
      // The type and the texts that belong to it are set in one call, so the form never holds the
      // new type with the old texts.
      form.set({ businessType, ...withBusinessType(draft, businessType).texts });
    },
    setVatRegistered: (vatRegistered: boolean) => form.set({ vatRegistered }),
    /** Lets the user choose a document, and adds it to `draft` once it's uploaded. */
    upload: (document: KycDocument) =>
      uploading.run(async () => {
        const url = await pickAndUploadDocument(document);
        // Without a URL the user has cancelled, so an earlier document stays in place.
        if (!url) return;
        form.set({ [document.field]: url });
        haptics.medium();
      }, document.field),
    isUploading: uploading.busy,
    isUploadingTo: uploading.isBusy,
  };
}

export type KycFormState = ReturnType<typeof useKycForm>;
