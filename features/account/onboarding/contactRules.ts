/*
 * Checks contact details field by field: a rule returns null for valid text and otherwise the
 * message to show.
 */
import { validatePostcode } from '@/core/validation';
export interface ContactDetails {
  phone: string;
  location: string;
  postcode: string;
}

/**
 * Applied after spaces and hyphens are removed: "+44 7700 900123" becomes the prefix and ten
 * digits. "016 977 3999" has nine digits after the 0 and passes too.
 */
const UK_PHONE_PATTERN = /^(?:\+44|0)\d{9,10}$/;

const validatePhone = (phone: string): boolean => UK_PHONE_PATTERN.test(phone.replace(/[\s-]/g, ''));

export const contactRules: Record<keyof ContactDetails, (text: string) => string | null> = {
  phone: (phone) => (validatePhone(phone) ? null : 'Please enter a valid UK phone number'),
  location: (town) => (town.trim() ? null : 'Please enter your town or city'),
  postcode: (postcode) => (validatePostcode(postcode) ? null : 'Please enter a valid UK postcode'),
};
