/*
 * Decides whether the sign-up form may be submitted. The name and email need only be non-empty, so
 * a single space passes, while `isValidNewPassword` judges both password entries together.
 */
import { isValidNewPassword } from '@/features/account/form/passwordRules';

export interface SignUpForm {
  fullName: string;
  email: string;
  password: string;
  confirmation: string;
  acceptsTerms: boolean;
}

export const canSignUp = ({ fullName, email, password, confirmation, acceptsTerms }: SignUpForm) =>
  fullName !== '' && email !== '' && isValidNewPassword(password, confirmation) && acceptsTerms;
