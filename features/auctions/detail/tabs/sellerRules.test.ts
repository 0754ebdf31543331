/*
 * Tests the seller's initials and the contact rows in their locked and unlocked forms.
 */
import type { AuctionSeller } from '@/data/auctions/auctionsApi';
import { getContactMethods, isContactUnlocked, sellerInitials } from './sellerRules';

// A company name takes precedence over a personal one and gives its first two letters, not the
// first letter of each word. Without a seller the result is a question mark.
test.each([
  [{ firstName: 'callum', lastName: 'Fraser' }, 'CF'],
  [{ firstName: 'Callum' }, 'C'],
  [{ dealerProfile: { companyName: 'Nair Motors' }, firstName: 'Priya' }, 'NA'],
  [null, '?'],
])('the initials of %j are %s', (seller, initials) => expect(sellerInitials(seller)).toBe(initials));

/**
 * A row without a link becomes `null`, not undefined, because `toEqual` ignores undefined
 * properties and would then miss a difference between an unlinked row and an absent one.
 */
const getUrls = (seller: AuctionSeller) =>
  Object.fromEntries(getContactMethods(seller).map(({ label, action }) => [label, action?.url ?? null]));

test('lists existing contact details as locked until the server sends them', () => {
  const locked = { phoneAvailable: true, emailAvailable: true, phone: null, email: null };
  expect(getUrls(locked)).toEqual({ Phone: null, Email: null });
  expect(isContactUnlocked(locked)).toBe(false);
  expect(getContactMethods({ emailAvailable: false })).toEqual([]);
});

test('unlocked contact details open the phone, email or website', () => {
  // The phone number sits on the dealer profile while its flag sits on the seller, so this also
  // covers a flag and a value from different levels.
  const seller = {
    phoneAvailable: true,
    emailAvailable: true,
    email: 'cal@fraser.test',
    dealerProfile: {
      phone: '0113 496 0000',
      website: 'nair.example',
      websiteAvailable: true,
      businessAddress: '3 Park Row',
      businessAddressAvailable: true,
    },
  };
  expect(getUrls(seller)).toEqual({
    Phone: 'tel:01134960000',
    Email: 'mailto:cal@fraser.test',
    Address: null,
    Website: 'https://nair.example',
  });
  expect(isContactUnlocked(seller)).toBe(true);
});
