/*
 * Turns a business type and a VAT status into the form's sections, each with the labels,
 * placeholders and keyboard settings of its fields. `getKycSections` takes the section list for
 * the business type, drops the fields that don't apply and picks the wording for a company or a
 * sole trader. The sections and `fieldOrder` are built from the same name lists, so the order on
 * the page and that of the "next" key stay in step.
 */
import type { TextInputProps } from 'react-native';
import {
  type DealerBusinessType,
  getKycFieldRequirement,
  type KycDraft,
  type KycTextField,
} from '@/data/dealership/dealerKyc';

/**
 * One string serves both kinds of business. In a pair, the order matters, because `getKycSections`
 * reads it by index: 0 for a company, 1 for a sole trader.
 */
type TextByBusinessType = string | readonly [company: string, soleTrader: string];

interface FieldTexts {
  label: TextByBusinessType;
  placeholder: TextByBusinessType;
  input?: Pick<TextInputProps, 'multiline' | 'keyboardType'>;
}

const urlInput = { keyboardType: 'url' } as const;
const exampleName = 'e.g. Amara Lindqvist';

/**
 * The compiler demands an entry for each text field, but it can't tell whether a name is in one of
 * the lists below. A new field must be added there too, or it never appears.
 */
const fields: Record<KycTextField, FieldTexts> = {
  companyHouseName: {
    label: ['Company House Name', 'Trading Name'],
    placeholder: ['e.g. Harbour Street Cars Ltd', 'e.g. Harbour Street Motors'],
  },
  companyRegistrationNumber: { label: 'Registration Number', placeholder: 'e.g. 12345678' },
  vatNumber: { label: 'VAT Number', placeholder: 'e.g. GB123456789' },
  businessRegisteredAddress: {
    label: ['Registered Address', 'Business Address'],
    placeholder: 'Full business address',
    input: { multiline: true },
  },
  tradingAddress: {
    label: 'Trading Address',
    placeholder: 'If different from the address above',
    input: { multiline: true },
  },
  businessWebsite: {
    label: 'Website',
    placeholder: 'https://www.harbourstreetcars.example',
    input: urlInput,
  },
  googleReviewsLink: {
    label: 'Google Reviews Link',
    placeholder: 'https://g.page/harbour-street-cars',
    input: urlInput,
  },
  representativeName: { label: ['Full Name', 'Owner / Representative Name'], placeholder: exampleName },
  representativePosition: {
    label: ['Job Title', 'Role'],
    placeholder: ['e.g. Managing Director', 'Sole trader'],
  },
  personOfSignificantControl: { label: 'Person of Significant Control', placeholder: 'Full name of PSC' },
  directorName: { label: ['Director Name', 'Owner Name'], placeholder: exampleName },
};

const companyFields: KycTextField[] = ['companyHouseName', 'companyRegistrationNumber'];
const businessFields: KycTextField[] = [
  'vatNumber',
  'businessRegisteredAddress',
  'tradingAddress',
  'businessWebsite',
  'googleReviewsLink',
];
const representativeFields: KycTextField[] = [
  'representativeName',
  'representativePosition',
  'personOfSignificantControl',
];
const directorFields: KycTextField[] = ['directorName'];

interface Section {
  title: string;
  /**
   * Passed through to the result unchanged, for the page to place the VAT question in this
   * section.
   */
  asksForVat?: true;
  names: KycTextField[];
}

/**
 * Sole traders get the company and business fields in one section. Joining the lists in this order
 * keeps them in line with `fieldOrder`.
 */
const sections: Record<DealerBusinessType, Section[]> = {
  PRIVATE_LIMITED: [
    { title: 'COMPANY DETAILS', names: companyFields },
    { title: 'VAT REGISTRATION STATUS', asksForVat: true, names: businessFields },
    { title: 'REPRESENTATIVE', names: representativeFields },
    { title: 'DIRECTOR', names: directorFields },
  ],
  SOLE_PROPRIETORSHIP: [
    { title: 'SOLE TRADER DETAILS', names: [...companyFields, ...businessFields] },
    { title: 'OWNER / REPRESENTATIVE', names: representativeFields },
    { title: 'OWNER', names: directorFields },
  ],
};

/** The text fields in the order of the keyboard's "next" key. */
export const fieldOrder = [...companyFields, ...businessFields, ...representativeFields, ...directorFields];

type BusinessStatus = Pick<KycDraft, 'businessType' | 'vatRegistered'>;

export function getKycSections(status: BusinessStatus) {
  const index = status.businessType === 'PRIVATE_LIMITED' ? 0 : 1;
  const getText = (text: TextByBusinessType) => (typeof text === 'string' ? text : text[index]);
  // Only `names` is taken out; the title and `asksForVat` are copied. A section stays in the
  // result even if none of its fields apply.
  return sections[status.businessType].map(({ names, ...section }) => ({
    ...section,
    fields: names
      .filter((name) => getKycFieldRequirement(name, status) !== 'no')
      .map((name) => {
        const { label, placeholder, input } = fields[name];
        // Fields with `no` are already gone, so whatever isn't required is optional. A sole
        // trader's `representativePosition` becomes "ROLE *" or "ROLE (OPTIONAL)".
        const suffix = getKycFieldRequirement(name, status) === 'required' ? ' *' : ' (OPTIONAL)';
        return {
          name,
          label: getText(label).toUpperCase() + suffix,
          placeholder: getText(placeholder),
          ...input,
        };
      }),
  }));
}
