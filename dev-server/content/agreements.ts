/*
 * Holds the legal texts that partners and account holders are shown, each with a version and a
 * SHA-256 digest of its wording. The digests are computed once, when the module loads, so they
 * follow from the text and can't be forgotten after an edit. The version is written by hand and
 * doesn't change with them.
 */
import { createHash } from 'node:crypto';
import { daysAhead } from '../kit/time';

/**
 * Only `text` goes into the digest. A new title, summary, version or date leaves `sha256` as it
 * was, while a single changed space or line break in the text gives a different one. The generic
 * type keeps the extra fields of each document in the result.
 */
const withDigest = <T extends { text: string }>(document: T) => ({
  ...document,
  sha256: createHash('sha256').update(document.text).digest('hex'),
});

/**
 * The Markdown marks and blank lines are part of the hashed text, so even reformatting changes the
 * digest. The text starts right after the backtick and ends right before the closing one, without
 * a line break at either end.
 */
export const partnerAgreement = withDigest({
  title: 'Master Business Partner Agreement',
  version: '2026.1',
  text: `# Terms for all partners

This agreement is made between Velostra and the business named in the electronic signature ("the Partner"). It covers dealer trading and every service that the Partner is approved to provide.

## 1. The Partner's account

The Partner keeps its business details correct and tells Velostra within 14 days when its legal form, ownership or address changes.

The Partner is responsible for what its staff do with their accounts. It removes people who leave without delay.

## 2. Trading vehicles

### 2.1 Selling

Every listing describes the vehicle as it is. Known faults, damage, write-off categories and outstanding finance are declared before a buyer commits.

### 2.2 Buying

A bid is binding. The winner of an auction pays the buyer fee before the seller's contact details are released, and completes the purchase within the time that the auction states.

## 3. Services

A service may be offered only after Velostra has approved the Partner for it. The Partner holds the insurance that the service needs and shows proof when asked.

Collection, delivery and recovery are recorded with photographs at both ends. Inspections report what was seen, in plain words.

## 4. Fees and payouts

Fees are shown before they fall due. Payouts go to the account that the Partner has connected, after the work or handover has been verified.

## 5. Personal data

Each side is responsible for the personal data that it uses. The Partner uses customers' details only for the vehicle or job that they were given for.

## 6. Ending the agreement

Either side may end this agreement with 30 days' notice. Sales and jobs that have begun are completed under it.

## 7. Law

This agreement is governed by the law of England and Wales.

## Schedule A: Dealer trading

The dealership completes business verification before it bids or sells in dealer auctions.

## Schedule B: Collection, delivery and recovery

Drivers hold the licence for the vehicle that they move. Trade plates are used only as the law allows.

## Schedule C: Inspection

Inspectors have no interest in the sale of the vehicle that they inspect.`,
});

/**
 * `daysAhead(30)` runs when the module loads, so the date stays the same while the server runs and
 * is worked out anew after a restart. Neither it nor the summary is covered by the digest.
 */
export const accountTerms = withDigest({
  version: '2026.2',
  summary:
    'One account to buy and sell vehicles. Describe vehicles truthfully, pay what you agree to pay, and let us show the photographs of your listings to buyers.',
  earliestEffectiveAt: daysAhead(30),
  text: `1. Your account is yours alone. Keep your password to yourself and your details correct.

2. You may list a vehicle only if you are its legal keeper or act for them. Say what you know about its condition, history and finance.

3. By adding photographs to a listing you let Velostra show them publicly to present that vehicle, for as long as the listing and its sale record are kept. They remain yours.

4. A price that you accept is binding for both sides. Velostra is not a party to the sale.

5. You may close your account at any time. Active listings are then withdrawn and your personal details removed, but for records that the law makes us keep.`,
});

/**
 * The privacy address stands beside the text and not in it, so it can change without affecting the
 * digest.
 */
export const accountNotice = withDigest({
  version: '2026.1',
  partnerPrivacyUrl: 'https://partner.example/privacy',
  text: 'Velostra may share the public details of eligible listings with its dealer-management partner, who shows them to dealers for research. Your name, contact details and messages are never part of it. You can object at any time.',
});
