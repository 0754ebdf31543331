/** What people type as their contacts, as addresses that the system opens. */

/**
 * Only the digits, after one plus where the number begins with a country: dial codes have no effect. The "(0)" of
 * "+44 (0)113 …" is for callers within the country.
 */
export function telUrl(phone: string): string {
  const isInternational = /^\D*\+/.test(phone);
  const digits = (isInternational ? phone.replace('(0)', '') : phone).replace(/\D/g, '');
  return `tel:${isInternational ? '+' : ''}${digits}`;
}

/** Encoded, so that it can't bring a subject or further recipients along. */
export const mailtoUrl = (email: string): string =>
  `mailto:${encodeURIComponent(email).replaceAll('%40', '@')}`;

/** Whether a text can be an e-mail address, whatever blanks stand around it. */
export const isEmail = (input: string): boolean => /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(input.trim());

/** Whether a text can be a postcode of the UK. */
export const validatePostcode = (input: string): boolean =>
  /^[A-Z]{1,2}\d[A-Z\d]?\s?\d[A-Z]{2}$/i.test(input.trim());

/** People leave out how a website's address begins. */
export const addHttps = (website: string): string =>
  /^https?:\/\//i.test(website) ? website : `https://${website}`;
