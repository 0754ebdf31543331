/*
 * Judges a new password by its length alone and compares it with its confirmation. The same
 * minimum length drives the validity check, the error text and the step from FAIR to STRONG.
 */
import { Colors } from '@/ui/colors';

export const MIN_PASSWORD_LENGTH = 8;

/**
 * Stricter than the absence of errors: two empty fields give no error messages, yet they are not
 * valid here.
 */
export const isValidNewPassword = (password: string, confirmation: string) =>
  password.length >= MIN_PASSWORD_LENGTH && confirmation === password;

/** Empty fields have no error. */
export const getPasswordErrors = (password: string, confirmation: string) => ({
  password:
    password && password.length < MIN_PASSWORD_LENGTH ? `At least ${MIN_PASSWORD_LENGTH} characters` : null,
  confirmation: confirmation && confirmation !== password ? 'Passwords do not match' : null,
});

interface PasswordStrength {
  /** From 1 to 4. */
  activeBars: number;
  label: string;
  color: string;
}

export function passwordStrength({ length }: string): PasswordStrength | null {
  if (length === 0) return null;
  if (length < 6) return { activeBars: 1, label: 'WEAK', color: Colors.error };
  // Stops at the minimum, so a WEAK or FAIR password is also too short to be valid: 7 characters
  // are FAIR, 8 are STRONG.
  if (length < MIN_PASSWORD_LENGTH) return { activeBars: 2, label: 'FAIR', color: Colors.warning };
  if (length < 11) return { activeBars: 3, label: 'STRONG', color: Colors.success };
  return { activeBars: 4, label: 'VERY STRONG', color: Colors.success };
}
