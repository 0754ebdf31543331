export interface ContactDetails {
  phone: string;
  location: string;
  postcode: string;
}

const UK_PHONE_PATTERN = /^(?:\+44|0)\d{9,10}$/;
const UK_POSTCODE_PATTERN = /^[A-Z]{1,2}[0-9][0-9A-Z]?\s?[0-9][A-Z]{2}$/i;

export const validatePhone = (phone: string): boolean => UK_PHONE_PATTERN.test(phone.replace(/[\s-]/g, ''));

export const validatePostcode = (postcode: string): boolean => UK_POSTCODE_PATTERN.test(postcode.trim());

const rules: Record<keyof ContactDetails, [isValid: (text: string) => boolean, message: string]> = {
  phone: [validatePhone, 'Please enter a valid UK phone number'],
  location: [(town) => town.trim() !== '', 'Please enter your town or city'],
  postcode: [validatePostcode, 'Please enter a valid UK postcode'],
};

/** What is wrong with a field, or nothing. */
export function contactError(field: keyof ContactDetails, text: string): string | undefined {
  const [isValid, message] = rules[field];
  return isValid(text) ? undefined : message;
}
