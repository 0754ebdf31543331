/**
 * Checks only the shape of the trimmed input, not whether the address or postcode exists.
 */
export const isEmail = (input: string): boolean => /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(input.trim());

export const validatePostcode = (input: string): boolean =>
  /^[A-Z]{1,2}\d[A-Z\d]?\s?\d[A-Z]{2}$/i.test(input.trim());
