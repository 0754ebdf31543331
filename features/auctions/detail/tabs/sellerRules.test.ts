import type { AuctionSeller } from '@/data/auctions/auctionsApi';
import { getContactMethods, isContactUnlocked, sellerInitials } from './sellerRules';

test.each([
  [{ firstName: 'callum', lastName: 'Fraser' }, 'CF'],
  [{ firstName: 'Callum' }, 'C'],
  [{ dealerProfile: { companyName: 'Nair Motors' }, firstName: 'Priya' }, 'NA'],
  [null, '?'],
])('%j shows as %s', (seller, initials) => expect(sellerInitials(seller)).toBe(initials));

const getUrls = (seller: AuctionSeller) =>
  Object.fromEntries(getContactMethods(seller).map(({ label, action }) => [label, action?.url ?? null]));

test('contacts are locked until the server tells them, and only those that exist show', () => {
  const locked = { phoneAvailable: true, emailAvailable: true, phone: null, email: null };
  expect(getUrls(locked)).toEqual({ Phone: null, Email: null });
  expect(isContactUnlocked(locked)).toBe(false);
  expect(getContactMethods({ emailAvailable: false })).toEqual([]);
});

test('once they are open, each leads to where it is used', () => {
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
