/*
 * Turns the setup form's values into the profile update that the server receives.
 * `saveNewDealership` sends what `toNewDealerProfile` builds.
 */
import { send } from '@/core/requests/request';
import type { DealerBusinessType } from '@/data/dealership/dealerKyc';

export interface NewDealership {
  businessType: DealerBusinessType;
  companyName: string;
  registrationNumber: string;
  vatNumber: string;
  businessAddress: string;
  phone: string;
  description: string;
  financeOffered: boolean;
  warrantyOffered: boolean;
  deliveryServicesEnabled: boolean;
  inspectionServicesEnabled: boolean;
}

/**
 * Leaves out empty contact details and company numbers, so that they don't overwrite those of an earlier
 * profile.
 */
export function toNewDealerProfile({ businessType, ...business }: NewDealership) {
  const isCompany = businessType === 'PRIVATE_LIMITED';
  const { companyName, vatNumber, registrationNumber, businessAddress, phone, description, ...services } =
    business;
  const optional = {
    ...(isCompany && { vatNumber, registrationNumber }),
    businessAddress,
    phone,
  };
  // Each value is trimmed before the empty ones are dropped: "SC402118 " is sent as "SC402118",
  // and a VAT number of " " isn't sent at all.
  const filledIn = Object.entries(optional)
    .map(([name, text]) => [name, text.trim()] as const)
    .filter(([, text]) => text);
  // Unlike the contact details, the description is sent even when it's empty. `services` holds the
  // four switches, and `warrantyDetails` follows one of them: an empty text if a warranty is
  // offered, or else null.
  return {
    companyName: companyName.trim(),
    ...Object.fromEntries(filledIn),
    description: description.trim(),
    ...services,
    warrantyDetails: services.warrantyOffered ? '' : null,
  };
}

export const saveNewDealership = (business: NewDealership) =>
  send('PATCH', '/users/dealer-profile', toNewDealerProfile(business));
