import { settings } from '@/core/settings';
import type { SellForm } from './sellForm';

const partner = settings.FEED_PARTNER_NAME;

/**
 * Tells sellers about the partner that may show their listings to dealers. The dates and hashes identify the
 * documents on which the text is based.
 */
export const PARTNER_DISCLOSURE = {
  version: '2026-11-30.1',
  text: [
    'I confirm that the declarations above are true and accurate to the best of my knowledge.',
    'I accept that a false declaration makes this listing void and may lead to legal action.',
    `For this listing I acknowledge the partner disclosure: Velostra may share eligible public listing information with ${partner}’s ${settings.FEED_PRODUCT_NAME}, where authorised dealers do research.`,
    `${partner} matches vehicles in a protected way. It may keep permitted observations of a vehicle for up to 36 months after the last permitted one, and an evidence report for 36 months after its issue.`,
    'It shows photographs only while the listing is live.',
    `${partner}’s privacy notice tells the purposes, who receives the information, how long it is kept, and my rights, such as to object.`,
    'My permission for photographs is recorded through the account Terms and isn’t asked for again here.',
  ].join(' '),
  termsVersion: '2026-11-29',
  termsSha256: settings.TERMS_SHA256,
  webPrivacySourceSha256: settings.WEBSITE_PRIVACY_SHA256,
  nativePrivacySourceSha256: settings.APP_PRIVACY_SHA256,
  partnerPrivacyUrl: settings.FEED_PRIVACY_URL,
  partnerPrivacyNoticeDate: '2026-11-30',
} as const;

const PARTNER_DISCLOSURE_SHA256 = settings.FEED_DISCLOSURE_SHA256;

/** Sent when a listing is created for a history check, if `useAccountNotice` returns `null`. */
export const partnerAcceptance = ({ declAcknowledged }: SellForm) => ({
  partnerDistributionAccepted: declAcknowledged,
  partnerDisclosureVersion: PARTNER_DISCLOSURE.version,
  partnerDisclosureSha256: PARTNER_DISCLOSURE_SHA256,
  partnerDisclosureChannel: 'ANDROID',
});
