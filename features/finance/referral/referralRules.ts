/*
 * Decides whether a buyer's contact details are complete enough to send.
 */
import { isEmail } from '@/core/validation';

export interface ReferralForm {
  fullName: string;
  email: string;
  phone: string;
}

export function isValidReferral({ fullName, email, phone }: ReferralForm): boolean {
  // Counted separately, since the pattern below would also accept seven dots.
  const digits = phone.replace(/\D/g, '').length;
  return (
    fullName.trim().length >= 2 &&
    isEmail(email) &&
    /^\+?[\d\s().-]{7,30}$/.test(phone.trim()) &&
    digits >= 7 &&
    digits <= 15
  );
}
