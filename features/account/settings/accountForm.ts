/*
 * Converts between the account as the server returns it and the flat form that the settings page
 * edits. Loaded data goes through `toAccountForm`, which fills in defaults for missing values and
 * merges the user's own fields with those of the dealership. For saving, `toPersonalDetails` and
 * `toDealerProfile` each take their part of the form, trim its text and restore the names and
 * nesting of the request.
 */
import type { AuthUser } from '@/core/session/accountMapping';
import type { DealerProfile, SettingsAccount, Weekday } from './settingsApi';
import { weekdays } from './settingsApi';

/**
 * The opening hours are seven flat text fields named after the weekdays, so they can be bound to
 * inputs like the other fields. The dealer profile nests them under `openingHours`.
 */
export interface AccountForm extends Record<Weekday, string> {
  firstName: string;
  lastName: string;
  phone: string;
  postcode: string;
  location: string;
  profileImage: string;
  notifyOnSale: boolean;
  showPublicProfile: boolean;
  bankAccountName: string;
  bankSortCode: string;
  bankAccountNumber: string;
  companyName: string;
  vatNumber: string;
  registrationNumber: string;
  businessAddress: string;
  businessPhone: string;
  website: string;
  description: string;
  logo: string;
  financeOffered: boolean;
  warrantyOffered: boolean;
}

/**
 * Maps string fields to their own name and the others to `never`, which drops out of the union:
 * `phone` stays, `notifyOnSale` goes.
 */
export type TextFieldName = {
  [Name in keyof AccountForm]: AccountForm[Name] extends string ? Name : never;
}[keyof AccountForm];

/** The server stores these placeholders instead of a VAT number. */
const NO_VAT_NUMBER = /^(PENDING-|SOLE-TRADER-NOT-VAT-)/;

/**
 * A switch that is null or missing counts as on; only an explicit `false` turns it off. The
 * profile's `phone` becomes `businessPhone`, because `phone` in the form is the user's own number.
 */
export function toDealershipForm(profile: DealerProfile) {
  const { openingHours, vatNumber } = profile;
  const hours = weekdays.map((day) => [day, openingHours?.[day] ?? '']);
  return {
    companyName: profile.companyName ?? '',
    vatNumber: !vatNumber || NO_VAT_NUMBER.test(vatNumber) ? '' : vatNumber,
    registrationNumber: profile.registrationNumber ?? '',
    businessAddress: profile.businessAddress ?? '',
    businessPhone: profile.phone ?? '',
    website: profile.website ?? '',
    description: profile.description ?? '',
    financeOffered: profile.financeOffered !== false,
    warrantyOffered: profile.warrantyOffered !== false,
    ...(Object.fromEntries(hours) as Record<Weekday, string>),
  };
}

/** Until `account` has loaded, the form only shows the name, phone number and photo of `user`. */
export function toAccountForm(user: AuthUser | null, account: SettingsAccount | undefined): AccountForm {
  // Chosen as a whole, not field by field: once the account is there, a phone number it lacks
  // isn't taken from `user`.
  const source = account ?? user;
  return {
    firstName: source?.firstName ?? '',
    lastName: source?.lastName ?? '',
    phone: source?.phone ?? '',
    profileImage: source?.profileImage ?? '',
    postcode: account?.postcode ?? '',
    location: account?.location ?? '',
    notifyOnSale: account?.notifyOnSale !== false,
    showPublicProfile: account?.showPublicProfile !== false,
    bankAccountName: account?.bankAccountName ?? '',
    bankSortCode: account?.bankSortCode ?? '',
    bankAccountNumber: account?.bankAccountNumber ?? '',
    logo: account?.dealerProfile?.logo ?? '',
    ...toDealershipForm(account?.dealerProfile ?? {}),
  };
}

export const toPersonalDetails = (form: AccountForm) => ({
  firstName: form.firstName.trim(),
  lastName: form.lastName.trim(),
  phone: form.phone,
  postcode: form.postcode.trim(),
  location: form.location.trim(),
});

export const isSoleTrader = (profile: DealerProfile | null | undefined): boolean =>
  profile?.kyc?.businessType === 'SOLE_PROPRIETORSHIP';

/** `stored` provides the business type and the warranty details, which the form doesn't contain. */
export function toDealerProfile(form: AccountForm, stored: DealerProfile | null | undefined): DealerProfile {
  // Trimmed before the checks below, so a number of only spaces is left out of the request. For a
  // sole trader both numbers are left out, whatever the form contains.
  const vatNumber = form.vatNumber.trim();
  const registrationNumber = form.registrationNumber.trim();
  // Drops days without text: if only Monday has hours, `openingHours` has the single key `monday`,
  // and a week of blank days gives `{}`.
  const hours = weekdays.map((day) => [day, form[day].trim()]).filter(([, text]) => text);
  return {
    companyName: form.companyName.trim(),
    ...(!isSoleTrader(stored) && {
      ...(vatNumber && { vatNumber }),
      ...(registrationNumber && { registrationNumber }),
    }),
    businessAddress: form.businessAddress.trim(),
    phone: form.businessPhone.trim(),
    website: form.website.trim(),
    description: form.description.trim(),
    financeOffered: form.financeOffered,
    warrantyOffered: form.warrantyOffered,
    warrantyDetails: form.warrantyOffered ? (stored?.warrantyDetails ?? '').trim() : null,
    openingHours: Object.fromEntries(hours),
  };
}
