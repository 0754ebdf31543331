import { COMPANY_CONTACT } from '@/core/companyContact';
import { isEmail, mailtoUrl } from '@/core/contactUrls';

export interface Enquiry {
  name: string;
  email: string;
  subject: string;
  message: string;
}

/** What somebody writes about who comes from a page for business partners. */
export const CONTACT_TOPIC_SUBJECTS: Partial<Record<string, string>> = {
  'finance-partnership': 'Finance provider integration and partnership',
  'warranty-partnership': 'Warranty provider integration and partnership',
  'insurance-partnership': 'Insurance provider integration and partnership',
};

/** The first thing that is wrong with an enquiry, or null. */
export function enquiryError(enquiry: Enquiry): string | null {
  if (Object.values(enquiry).some((text: string) => !text.trim()))
    return 'Complete your name, email address, subject and message.';
  return isEmail(enquiry.email) ? null : 'Enter a valid email address.';
}

/** A field that is full may have cut a character in half, and half a character can't be encoded. */
const encode = (text: string) => encodeURIComponent(text.replace(/[\uD800-\uDBFF](?![\uDC00-\uDFFF])/g, ''));

/** Opens the person's own e-mail app with the enquiry ready to be sent. */
export function enquiryMailtoUrl({ name, email, subject, message }: Enquiry): string {
  const body = `Name: ${name.trim()}\nReply-to email: ${email.trim()}\n\nMessage:\n${message.trim()}`;
  const fullSubject = `Velostra enquiry: ${subject.trim()}`;
  return `${mailtoUrl(COMPANY_CONTACT.email)}?subject=${encode(fullSubject)}&body=${encode(body)}`;
}
