/*
 * Defines the requests that the settings page makes for the user's own account, and the types they
 * exchange. The account arrives in one response with the dealer profile inside it, but changes go
 * out separately: the dealer profile and the bank details each have a path of their own.
 */
import { request, send } from '@/core/requests/request';
import type { UserAccount } from '@/core/session/accountMapping';

/**
 * `Weekday` is derived from these literals, and the form has one field for each, so a change here
 * also changes both types.
 */
export const weekdays = [
  'monday',
  'tuesday',
  'wednesday',
  'thursday',
  'friday',
  'saturday',
  'sunday',
] as const;
export type Weekday = (typeof weekdays)[number];

/**
 * Each field is optional, so the same type describes a loaded profile and an update of a single
 * field, such as `{ logo }`.
 */
export interface DealerProfile {
  companyName?: string | null;
  vatNumber?: string | null;
  registrationNumber?: string | null;
  businessAddress?: string | null;
  phone?: string | null;
  website?: string | null;
  description?: string | null;
  openingHours?: Partial<Record<Weekday, string>> | null;
  financeOffered?: boolean | null;
  warrantyOffered?: boolean | null;
  warrantyDetails?: string | null;
  logo?: string | null;
  isVerified?: boolean;
  kyc?: { businessType?: string | null; status?: string | null } | null;
}

export interface SettingsAccount extends Omit<UserAccount, 'dealerProfile'> {
  notifyOnSale?: boolean;
  showPublicProfile?: boolean;
  bankAccountName?: string | null;
  bankSortCode?: string | null;
  bankAccountNumber?: string | null;
  dealerProfile?: DealerProfile | null;
}

export const loadSettingsAccount = () => request<SettingsAccount>('GET', '/users/me');

export const saveAccount = (fields: Partial<SettingsAccount>) => send('PATCH', '/users/me', fields);

export const saveDealerProfile = (fields: DealerProfile) => send('PATCH', '/users/dealer-profile', fields);

/**
 * All three keys must be given, but each may still be null: `Required` only removes the option to
 * leave them out.
 */
export const saveBankDetails = (
  details: Required<Pick<SettingsAccount, 'bankAccountName' | 'bankSortCode' | 'bankAccountNumber'>>,
) => send('PATCH', '/users/me/bank-details', { ...details, payoutPreference: 'BANK' });

export const changePassword = (currentPassword: string, newPassword: string) =>
  send('POST', '/auth/reset-password', { currentPassword, newPassword });

/**
 * Sends the confirmation word by itself, so asking the user first is up to the caller.
 */
export const deleteAccount = () => send('DELETE', '/users/me', { confirmation: 'DELETE' });

/** The payment provider's page leads back to `returnUrl`. */
export async function createPayoutOnboardingUrl(returnUrl: string): Promise<string | undefined> {
  const urls = { returnUrl, refreshUrl: returnUrl };
  const page = await send<{ url?: string }>('POST', '/users/stripe-connect/onboard', urls);
  return page?.url;
}
