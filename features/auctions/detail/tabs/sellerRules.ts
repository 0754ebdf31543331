/*
 * Derives what the seller tab shows about a seller: initials, contact rows and whether contact is
 * unlocked. Availability flags decide which rows exist, and the values decide whether a row is
 * locked, so the two can differ.
 */
import { addHttps, mailtoUrl, telUrl } from '@/core/contactUrls';
import { getPersonInitials } from '@/core/session/accountMapping';
import type { AuctionSeller } from '@/data/auctions/auctionsApi';
import type { IconName } from '@/ui/icons';

export function sellerInitials(seller: AuctionSeller | null | undefined): string {
  const company = seller?.dealerProfile?.companyName;
  return company ? company.slice(0, 2).toUpperCase() : getPersonInitials(seller);
}

export interface ContactMethod {
  icon: IconName;
  label: string;
  /** `null` while the contact details are locked. */
  value: string | null;
  action?: { label: string; url: string };
}

/** Also returns contact details that are still locked, without their values. */
export function getContactMethods(seller: AuctionSeller | null | undefined): ContactMethod[] {
  const dealer = seller?.dealerProfile;
  // `||` also turns an empty string into `null`, so a value is either usable text or locked. The
  // dealer's number goes before the personal one.
  const phone = dealer?.phone || seller?.phone || null;
  const email = seller?.email || null;
  const address = dealer?.businessAddress || null;
  const website = dealer?.website || null;
  // The order of this list is the order on screen. Spreading a `null` value adds nothing, so a
  // locked method has no `action` at all. The address never gets one.
  const methods: [isAvailable: boolean | undefined, method: ContactMethod][] = [
    [
      dealer?.phoneAvailable || seller?.phoneAvailable,
      {
        icon: 'call-outline',
        label: 'Phone',
        value: phone,
        ...(phone && { action: { label: 'Call', url: telUrl(phone) } }),
      },
    ],
    [
      seller?.emailAvailable,
      {
        icon: 'mail-outline',
        label: 'Email',
        value: email,
        ...(email && { action: { label: 'Email', url: mailtoUrl(email) } }),
      },
    ],
    [dealer?.businessAddressAvailable, { icon: 'business-outline', label: 'Address', value: address }],
    [
      dealer?.websiteAvailable,
      {
        icon: 'globe-outline',
        label: 'Website',
        value: website,
        ...(website && { action: { label: 'Open', url: addHttps(website) } }),
      },
    ],
  ];
  // Only the flag counts here: a flag without a value gives a locked row, and a value without a
  // flag is dropped.
  return methods.flatMap(([isAvailable, method]) => (isAvailable ? [method] : []));
}

/**
 * One phone number or email is enough. An address or website alone doesn't count as unlocked.
 */
export const isContactUnlocked = (seller: AuctionSeller | null | undefined): boolean =>
  Boolean(seller?.dealerProfile?.phone || seller?.phone || seller?.email);
