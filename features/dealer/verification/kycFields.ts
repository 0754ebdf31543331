import type { TextInputProps } from 'react-native';
import {
  type DealerBusinessType,
  getKycFieldRequirement,
  type KycDraft,
  type KycTextField,
} from '@/data/dealership/dealerKyc';

/** Words for a company, and for a sole trader where they differ. */
type ByForm = string | readonly [company: string, soleTrader: string];

interface FieldWords {
  label: ByForm;
  placeholder: ByForm;
  input?: Pick<TextInputProps, 'multiline' | 'keyboardType'>;
}

const address = { keyboardType: 'url' } as const;
const person = 'e.g. Amara Lindqvist';

const fields: Record<KycTextField, FieldWords> = {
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
  businessWebsite: { label: 'Website', placeholder: 'https://www.harbourstreetcars.example', input: address },
  googleReviewsLink: {
    label: 'Google Reviews Link',
    placeholder: 'https://g.page/harbour-street-cars',
    input: address,
  },
  representativeName: { label: ['Full Name', 'Owner / Representative Name'], placeholder: person },
  representativePosition: {
    label: ['Job Title', 'Role'],
    placeholder: ['e.g. Managing Director', 'Sole trader'],
  },
  personOfSignificantControl: { label: 'Person of Significant Control', placeholder: 'Full name of PSC' },
  directorName: { label: ['Director Name', 'Owner Name'], placeholder: person },
};

const numbers: KycTextField[] = ['companyHouseName', 'companyRegistrationNumber'];
const business: KycTextField[] = [
  'vatNumber',
  'businessRegisteredAddress',
  'tradingAddress',
  'businessWebsite',
  'googleReviewsLink',
];
const people: KycTextField[] = ['representativeName', 'representativePosition', 'personOfSignificantControl'];
const heads: KycTextField[] = ['directorName'];

interface Section {
  title: string;
  /** Opens with the question whether the company is registered for VAT. */
  asksForVat?: true;
  names: KycTextField[];
}

const sections: Record<DealerBusinessType, Section[]> = {
  PRIVATE_LIMITED: [
    { title: 'COMPANY DETAILS', names: numbers },
    { title: 'VAT REGISTRATION STATUS', asksForVat: true, names: business },
    { title: 'REPRESENTATIVE', names: people },
    { title: 'DIRECTOR', names: heads },
  ],
  SOLE_PROPRIETORSHIP: [
    { title: 'SOLE TRADER DETAILS', names: [...numbers, ...business] },
    { title: 'OWNER / REPRESENTATIVE', names: people },
    { title: 'OWNER', names: heads },
  ],
};

/** The order in which the keyboard leads through the form. */
export const fieldOrder = [...numbers, ...business, ...people, ...heads];

type Form = Pick<KycDraft, 'businessType' | 'vatRegistered'>;

/** What this legal form is asked for, in the order of the page. */
export function getKycSections(form: Form) {
  const place = form.businessType === 'PRIVATE_LIMITED' ? 0 : 1;
  const say = (words: ByForm) => (typeof words === 'string' ? words : words[place]);
  return sections[form.businessType].map(({ names, ...section }) => ({
    ...section,
    fields: names
      .filter((name) => getKycFieldRequirement(name, form) !== 'no')
      .map((name) => {
        const { label, placeholder, input } = fields[name];
        const mark = getKycFieldRequirement(name, form) === 'required' ? ' *' : ' (OPTIONAL)';
        return { name, label: say(label).toUpperCase() + mark, placeholder: say(placeholder), ...input };
      }),
  }));
}
