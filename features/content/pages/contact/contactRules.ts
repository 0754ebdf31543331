import { COMPANY_CONTACT } from '@/core/companyContact';
import { mailtoUrl } from '@/core/contactUrls';
import { isEmail } from '@/core/validation';

export interface ContactMessage {
  name: string;
  email: string;
  subject: string;
  message: string;
}

/** The initial subject for each value of the route's `topic` parameter. */
export const CONTACT_TOPIC_SUBJECTS: Partial<Record<string, string>> = {
  'finance-partnership': 'Finance provider integration and partnership',
  'warranty-partnership': 'Warranty provider integration and partnership',
  'insurance-partnership': 'Insurance provider integration and partnership',
};

/** Returns the first error, or `null`. */
export function contactMessageError(contactMessage: ContactMessage): string | null {
  if (Object.values(contactMessage).some((text: string) => !text.trim()))
    return 'Complete your name, email address, subject and message.';
  return isEmail(contactMessage.email) ? null : 'Enter a valid email address.';
}

/** If an emoji was cut in half, `encodeURIComponent` would throw on its first half, so remove that. */
const encode = (text: string) => encodeURIComponent(text.replace(/[\uD800-\uDBFF](?![\uDC00-\uDFFF])/g, ''));

export function contactMailtoUrl({ name, email, subject, message }: ContactMessage): string {
  const body = `Name: ${name.trim()}\nReply-to email: ${email.trim()}\n\nMessage:\n${message.trim()}`;
  const fullSubject = `Velostra enquiry: ${subject.trim()}`;
  return `${mailtoUrl(COMPANY_CONTACT.email)}?subject=${encode(fullSubject)}&body=${encode(body)}`;
}
