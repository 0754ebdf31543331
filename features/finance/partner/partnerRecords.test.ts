/*
 * Checks the text built from a partner record: the customer's name with its fallbacks, and the two
 * fact lines with and without the optional values.
 */
import { formatPartnerCurrency, type LegacyPartnerRecord } from './partnerApi';
import { customerName, driverAndQuoteLine, priceAndDateLine } from './partnerRecords';

/**
 * Has only the required fields, so each test adds the optional ones it is about.
 */
const request: LegacyPartnerRecord = { id: '1', status: 'PENDING', driverAge: 42, ncbYears: 5 };

test.each([
  [{ firstName: 'Ann', lastName: 'Smith', email: 'a@mail.test' }, 'Ann Smith'],
  [{ firstName: '', lastName: 'Smith' }, 'Smith'],
  [{ firstName: '', email: 'a@mail.test' }, 'a@mail.test'],
  [null, 'Customer'],
])('the customer %j is called %s', (user, name) => {
  expect(customerName({ ...request, user })).toBe(name);
});

test('describes a request without its missing facts', () => {
  // A missing price still shows as £0, but a missing date, quote or coverage leaves no separator
  // behind.
  expect([priceAndDateLine(request), driverAndQuoteLine(request)]).toEqual(['£0', 'Age 42 · NCB 5 yr']);
  const quoted = {
    ...request,
    listing: { price: '12500.00' },
    createdAt: '2025-03-05T09:00:00Z',
    quotedPrice: 612.5,
    coverageType: 'Comprehensive',
  };
  expect(priceAndDateLine(quoted)).toBe('£12,500 · 5 Mar 2025');
  expect(driverAndQuoteLine(quoted)).toBe('Age 42 · NCB 5 yr · £613/yr · Comprehensive');
  expect(formatPartnerCurrency('a lot')).toBe('£0');
});
