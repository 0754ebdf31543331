/*
 * Creates sample verification applications at different stages: paid and submitted, unpaid,
 * rejected and approved. Each one goes through the same functions that the dealer routes call, and
 * is then backdated and marked by writing to the record directly. That order matters, since the
 * later writes must have the last word over what submitting sets. The sample accounts must exist
 * first, and so must the dealerships from `seedDealerships`, whose verified owners get the
 * approved applications.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { type Account, accountByEmail, accountsIn, newAccount } from '../accounts/records';
import type { SampleEmail } from '../accounts/sample';
import { pictureFolder } from '../files/pictures';
import type { StoredFile } from '../files/records';
import { pdfPage } from '../kit/pdf';
import { createSeededRandom, type Random } from '../kit/random';
import type { ServerState } from '../kit/serverState';
import { daysAgo } from '../kit/time';
import { addPayment, paymentsIn } from '../payments/records';
import {
  addDocument,
  type DealerKyc,
  type DocumentField,
  getOrCreateKyc,
  saveDocument,
  setKycStatus,
  startFeeCheckout,
  submitKyc,
} from './kyc';
import { dealershipsIn, newDealership } from './records';

/**
 * `number` decides the kind of business: with it the applicant is a private limited company,
 * without it a sole trader. The documents and the submitted fields both follow from that.
 */
type Applicant = {
  company: string;
  owner: [firstName: string, lastName: string];
  town: string;
  postcode: string;
  address: string;
  /** Companies House number. Sole traders have none. */
  number?: string;
  vatNumber?: string;
  /** Only for companies. Derived from the name if not set. */
  website?: string;
  /**
   * Age of the submission in days, where fractions are fine: 1.2 is a little over a day ago.
   */
  days: number;
  /**
   * Without it, the application gets neither a payment nor a receipt.
   */
  paidBy?: 'card' | 'transfer';
  /** Fields that were rejected in the last review, and not corrected yet. */
  rejected?: DealerKyc['documentStatuses'];
  /** Only set for applicants who can sign in. */
  email?: SampleEmail;
};

/**
 * Between them they cover a company with and without a VAT number, a sole trader who paid by
 * transfer, and a company with one field already marked as rejected. Those without `email` draw
 * their account ids in this order, so inserting one shifts the ids of those after it.
 */
const applicants: Applicant[] = [
  {
    email: 'inreview@velostra.test',
    company: 'Tyne Quay Cars Ltd',
    owner: ['Nadia', 'Farrow'],
    town: 'Newcastle upon Tyne',
    postcode: 'NE6 1BT',
    address: '17 Glasshouse Street, Newcastle upon Tyne NE6 1BT',
    number: '13720548',
    vatNumber: 'GB 402 1187 63',
    days: 1.2,
    paidBy: 'card',
  },
  {
    company: 'Marsh Lane Motors Ltd',
    owner: ['Derek', 'Oyelaran'],
    town: 'Preston',
    postcode: 'PR1 8UQ',
    address: 'Unit 2, Marsh Lane, Preston PR1 8UQ',
    number: '15061937',
    days: 2.6,
    paidBy: 'card',
  },
  {
    company: 'Dunmore Vans',
    owner: ['Siobhan', 'Dunmore'],
    town: 'Newry',
    postcode: 'BT34 1DE',
    address: '5 Canal Quay, Newry BT35 6BP',
    days: 3.1,
    paidBy: 'transfer',
  },
  {
    company: 'Quantock Car Centre Ltd',
    owner: ['Peter', 'Venn'],
    town: 'Taunton',
    postcode: 'TA1 1JR',
    address: 'Priory Bridge Road, Taunton TA1 1DX',
    number: '08815402',
    vatNumber: 'GB 219 7704 18',
    days: 4.4,
    paidBy: 'card',
    rejected: {
      businessWebsite: {
        status: 'REJECTED',
        note: 'This address belongs to another garage. Please give your own.',
      },
    },
  },
];

/** The first applicant hasn't paid yet, and the second must correct two fields. */
const applicantsNotInReview: Applicant[] = [
  {
    email: 'unpaid@velostra.test',
    company: 'Etruria Road Cars Ltd',
    owner: ['Joanna', 'Reece'],
    town: 'Stoke-on-Trent',
    postcode: 'ST4 2RW',
    address: '212 Etruria Road, Stoke-on-Trent ST1 5NB',
    number: '14302276',
    days: 0.4,
  },
  {
    email: 'rejected@velostra.test',
    company: 'Abara Car Sales',
    owner: ['Colin', 'Abara'],
    town: 'Ipswich',
    postcode: 'IP1 2DX',
    address: '31 Norwich Road, Ipswich IP1 4BG',
    days: 5.5,
    paidBy: 'card',
    rejected: {
      businessRegisteredAddress: {
        status: 'REJECTED',
        note: 'Your electricity bill names another address. Please give the one where you trade.',
      },
      directorIdProof: {
        status: 'REJECTED',
        note: 'The photo is blurred. Take it again in daylight, with all four corners in view.',
      },
    },
  },
];

/**
 * Reads from disk on each call and throws if the picture is missing, which would stop the seeding.
 */
const loadSamplePicture = (name: string): StoredFile => ({
  type: 'image/jpeg',
  bytes: readFileSync(join(pictureFolder, `${name}.jpg`)),
});

/**
 * `number` is simply the line below the holder's name. For the electricity bill it carries the
 * address.
 */
const createCertificate = (title: string, holder: string, number: string): StoredFile => ({
  type: 'application/pdf',
  bytes: pdfPage([
    { text: title, size: 22, bold: true },
    { text: '' },
    { text: holder, size: 14, bold: true },
    { text: number },
    { text: 'Specimen' },
  ]),
});

/**
 * Uploads the documents first and submits afterwards, so the papers are in place by the time of
 * submission. The caller sets dates, payment and status, as this covers only what an applicant
 * would enter.
 */
function fillInApplication(state: ServerState, kyc: DealerKyc, applicant: Applicant): void {
  const { company, owner, address, number, vatNumber, website } = applicant;
  const name = owner.join(' ');
  // Spreading false or undefined adds nothing, so each paper appears only when its condition
  // holds. A sole trader gets an identity document and an electricity bill; a company with a VAT
  // number gets the identity document and two certificates.
  const documents: Partial<Record<DocumentField, StoredFile>> = {
    directorIdProof: loadSamplePicture('paper-licence'),
    ...(!number && { proofOfAddress: createCertificate('Electricity bill', name, address) }),
    ...(number && {
      companyRegistrationProof: createCertificate('Certificate of incorporation', company, number),
    }),
    ...(vatNumber && { vatProof: createCertificate('VAT registration', company, vatNumber) }),
  };
  for (const [field, document] of Object.entries(documents))
    addDocument(state, kyc, field as DocumentField, document);
  // A company without a website gets one made from its name: `Two Word Ltd` is lower-cased, then
  // loses ` ltd` and its spaces, which leaves `twoword`. The pattern tries ` ltd` before the
  // single space, or else `ltd` would stay in the name.
  submitKyc(state, kyc, {
    businessType: number ? 'PRIVATE_LIMITED' : 'SOLE_PROPRIETORSHIP',
    vatRegistered: !!vatNumber,
    companyHouseName: company,
    representativeName: name,
    representativePosition: number ? 'Director' : 'Owner',
    directorName: name,
    businessRegisteredAddress: address,
    ...(number && {
      vatNumber,
      companyRegistrationNumber: number,
      personOfSignificantControl: name,
      businessWebsite: website ?? `www.${company.toLowerCase().replace(/ ltd| /g, '')}.example`,
    }),
  });
}

/**
 * The payment takes the application's own id, which lets the end of `seedKyc` find and delete it
 * by that id. The amount is 100 pence, or £1.
 */
function payByCard(state: ServerState, kyc: DealerKyc, days: number): void {
  const payment = addPayment(state, {
    id: kyc.id,
    payerId: kyc.ownerId,
    type: 'KYC_VERIFICATION',
    amountPence: 100,
    description: 'Business verification',
    createdAt: daysAgo(days),
  });
  // Copied from the payment, so that the application and the payment history agree on the time and
  // the Stripe id.
  kyc.stripeChargedAt = payment.createdAt;
  kyc.stripePaymentIntentId = payment.stripePaymentId;
}

/**
 * Applicants with `email` already have an account, which is looked up. For the others one is
 * created and stored.
 */
function getApplicantAccount(state: ServerState, random: Random, applicant: Applicant): Account {
  const { email, owner, town, postcode, days } = applicant;
  if (email) return accountByEmail(state, email);
  const [firstName, lastName] = owner;
  // The account is 12 days older than the submission: an applicant with `days` of 2.6 signed up
  // 14.6 days ago.
  const account = newAccount({
    id: random.id(),
    email: `${firstName}.${lastName}@traders.example`.toLowerCase(),
    role: 'DEALER',
    firstName,
    lastName,
    location: town,
    postcode,
    createdAt: daysAgo(days + 12),
  });
  accountsIn(state).set(account.id, account);
  return account;
}

function addApplication(state: ServerState, random: Random, applicant: Applicant): DealerKyc {
  // The empty default for `number` serves the profile only. `fillInApplication` receives the whole
  // applicant, so it still sees a missing number as missing.
  const { company, address, number = '', days, paidBy, rejected = {} } = applicant;
  const { id } = getApplicantAccount(state, random, applicant);
  const profile = { companyName: company, registrationNumber: number, businessAddress: address };
  dealershipsIn(state).set(id, newDealership(id, profile));
  const kyc = getOrCreateKyc(state, id);
  fillInApplication(state, kyc, applicant);
  // Both writes come after `fillInApplication`, so that the backdated time and the sample's
  // rejections replace whatever submitting has set.
  kyc.submittedAt = daysAgo(days);
  kyc.documentStatuses = rejected;
  if (paidBy === 'card') payByCard(state, kyc, days);
  // A transfer leaves a receipt and a reference for someone to check, but no payment record and no
  // charge time, unlike `payByCard`. The result of `saveDocument` is put into `documents` by hand
  // here.
  if (paidBy === 'transfer') {
    const receipt = saveDocument(state, kyc, 'paymentScreenshot', loadSamplePicture('paper-receipt'));
    kyc.documents.paymentScreenshot = receipt;
    kyc.paymentReference = 'VEL-KYC-4471';
  }
  return kyc;
}

/** Also adds the approved applications of the verified dealerships in `sampleAccounts`. */
export function seedKyc(state: ServerState): void {
  // The fixed seed keeps the generated account ids the same from one run to the next.
  const random = createSeededRandom(83);
  for (const applicant of applicants) addApplication(state, random, applicant);
  // Told apart by position alone: swapping the two entries of the list would swap their treatment
  // below.
  const [unpaid, rejected] = applicantsNotInReview.map((applicant) =>
    addApplication(state, random, applicant),
  );
  if (unpaid) startFeeCheckout(state, unpaid, unpaid.ownerId);
  // Comes last because `addApplication` submits the application, and the rejection has to stand
  // after that. The rejected fields were already set there.
  if (rejected) setKycStatus(state, rejected, 'REJECTED');

  for (const email of ['dealer@velostra.test', 'rival@velostra.test'] as const) {
    const { id, firstName, lastName, location, postcode } = accountByEmail(state, email);
    // This is the stored object itself, so the assignment at the end of the loop updates the
    // dealership. An owner without a dealership is skipped.
    const profile = dealershipsIn(state).get(id)?.profile;
    if (!profile) continue;
    const kyc = getOrCreateKyc(state, id);
    fillInApplication(state, kyc, {
      company: profile.companyName,
      owner: [firstName, lastName],
      town: location,
      postcode,
      address: profile.businessAddress,
      number: profile.registrationNumber,
      vatNumber: profile.vatNumber,
      website: profile.website,
      days: 0,
      paidBy: 'card',
    });
    payByCard(state, kyc, 310);
    // The dates tell one story: submitted 311 days ago, paid 310 days ago and reviewed 309 days
    // ago. Change them together to keep that order.
    Object.assign(kyc, { status: 'APPROVED', submittedAt: daysAgo(311), reviewedAt: daysAgo(309) });
    // Brings the dealership into line with the approved application, as access checks read
    // `isVerified` from the profile.
    Object.assign(profile, { isVerified: true, kyc: { businessType: kyc.businessType, status: 'APPROVED' } });
  }
  // Remove this fee from the payment history, to show how the app handles a charged fee that the history lacks.
  paymentsIn(state).delete(getOrCreateKyc(state, accountByEmail(state, 'rival@velostra.test').id).id);
}
