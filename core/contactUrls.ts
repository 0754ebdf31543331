/**
 * Keeps only the digits and a leading plus, so that a phone number can't contain service codes such as "*#06#". Leaves
 * out the "(0)" in a number with a leading plus.
 */
export function telUrl(phone: string): string {
  const isInternational = /^\D*\+/.test(phone);
  const digits = (isInternational ? phone.replace('(0)', '') : phone).replace(/\D/g, '');
  return `tel:${isInternational ? '+' : ''}${digits}`;
}

/** Encoded, so that an address with a "?" can't add fields such as a subject. */
export const mailtoUrl = (email: string): string =>
  `mailto:${encodeURIComponent(email).replaceAll('%40', '@')}`;

export const addHttps = (website: string): string =>
  /^https?:\/\//i.test(website) ? website : `https://${website}`;
