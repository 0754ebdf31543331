/*
 * Holds the answers of the warranty form on top of `useForm`, with their start values, rules and
 * scroll positions. Fixed defaults and the signed-in user's details come first, and the listing's
 * details are laid over them. The sections then write through `edit` or `set`. The vehicle
 * confirmation counts only for the details it was given for, so `edit` and a newly loaded listing
 * both clear it.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { useForm } from '@/core/loading/useForm';
import { serverNow } from '@/core/requests/serverClock';
import { useAuthStore } from '@/core/session/authStore';
import { toUkWallTime } from '@/core/ukWallTime';
import { createScrollAnchors } from '@/ui/scrollAnchors';
import type { WarrantyListing } from './warrantyApi';
import {
  type CustomerFieldKey,
  customerFields,
  type VehicleFieldKey,
  vehicleFields,
  type WarrantyExtra,
  type WarrantyField,
  type WarrantyForm,
} from './warrantyFields';
import { emailError, faultDetailsError, fieldError } from './warrantyQuote';

interface Answers extends Required<WarrantyForm> {
  extras: readonly WarrantyExtra[];
  detailsConfirmed: boolean;
  consent: boolean;
}

const fields: readonly WarrantyField[] = [...vehicleFields, ...customerFields];
/**
 * `faultDetails` is added by hand because it is drawn apart from the field list, yet changing it
 * must also clear the confirmation.
 */
const vehicleKeys: ReadonlySet<string> = new Set([...vehicleFields.map(({ key }) => key), 'faultDetails']);

/**
 * Leaves out the questions answered with chips, which have no text input.
 */
const order = fields.filter(({ kind }) => kind !== 'option').map(({ key }) => key);

const rules = {
  ...Object.fromEntries(fields.map((field) => [field.key, (value: string) => fieldError(field, value)])),
  // Must stay below the spread, where it replaces the rule generated for the same key.
  email: (email: string) => (email.trim() ? emailError(email) : 'Complete Email address.'),
  // Ignores its own text and passes on all the answers, which `faultDetailsError` takes as a
  // whole.
  faultDetails: (_: string, answers: Answers) => faultDetailsError(answers),
  detailsConfirmed: (isConfirmed: boolean) => (isConfirmed ? null : 'Confirm the vehicle details.'),
  consent: (hasConsent: boolean) => (hasConsent ? null : 'Agree to the notices.'),
};

/**
 * Each listed field starts as '', and the named values after the spread replace some of those. The
 * start date is today in the UK by the server's clock, so a wrong device clock or another time
 * zone doesn't shift it; the first ten characters are the date.
 */
function emptyForm(): Answers {
  const { firstName, lastName, email } = useAuthStore.getState().user ?? {};
  const empty = Object.fromEntries(fields.map(({ key }) => [key, ''])) as Record<
    VehicleFieldKey | CustomerFieldKey,
    string
  >;
  return {
    ...empty,
    repairLimit: '2000',
    labourRate: '75',
    faultDetails: '',
    requestedStartDate: toUkWallTime(new Date(serverNow())).slice(0, 10),
    firstName: firstName ?? '',
    lastName: lastName ?? '',
    email: email ?? '',
    extras: [],
    detailsConfirmed: false,
    consent: false,
  };
}

/**
 * Only null and undefined become ''; the number 0 stays as '0'.
 */
const toText = (value: unknown) => (value == null ? '' : `${value}`);

const fromListing = ({ vrm, make, model, engineSize, fuelType, price }: WarrantyListing) => ({
  vrm: toText(vrm),
  make: toText(make),
  model: toText(model),
  engineCc: toText(engineSize),
  fuelType: toText(fuelType),
  retailValue: toText(price),
});

/** The listing's details fill in the vehicle's fields, except those that the user has changed. */
export function useWarrantyForm(listing: WarrantyListing | null | undefined, onChange: () => void) {
  // Built once, so the date and account details stay those of the first render, while the
  // listing's answers are worked out again on each one.
  const [empty] = useState(emptyForm);
  const [{ page, row, reveal }] = useState(() => createScrollAnchors<keyof Answers>());
  const listingAnswers: WarrantyForm = listing ? fromListing(listing) : {};
  const form = useForm<Answers>({
    initialValues: { ...empty, ...listingAnswers },
    rules,
    order,
    reveal,
    onChange,
  });
  // Reads the latest `form` without being a dependency. If the effect depended on `form`, it could
  // run after other renders too and untick the box the user has just ticked.
  const clearConfirmation = useEffectEvent(() => form.set({ detailsConfirmed: false }));
  // A loaded listing changes the vehicle's details, so the user must confirm them again.
  useEffect(() => clearConfirmation(), [listing]);

  return {
    ...form,
    page,
    row,
    listingAnswers,
    /** After a change to the vehicle, the user must confirm its details again. */
    edit: (name: keyof WarrantyForm, value: string) =>
      form.set({ [name]: value, ...(vehicleKeys.has(name) && { detailsConfirmed: false }) }),
  };
}

export type WarrantyFormState = Omit<ReturnType<typeof useWarrantyForm>, 'page'>;
