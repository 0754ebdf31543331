/*
 * Checks how server records become leads, how the rules in `leadRules` judge them, and how
 * `getLeads` decides that it has read enough pages. The rule tests are plain calls with a fixed
 * time or date, so they need no server. The paging tests give the mocked `apiClient` a set of
 * replies first, and then compare the leads found and the number of requests.
 */
import { apiClient } from '@/core/requests/apiClient';
import {
  countLeads,
  findListings,
  formatLeadAge,
  formatLeadTimeAgo,
  getLeadInitials,
  getLeadTag,
  getTomorrowMorning,
  isFollowUpOverdue,
} from './leadRules';
import { type ApiLead, getLeads, type Lead, mapApiLead } from './leads';

jest.mock('@/core/requests/apiClient');

/**
 * Ages and overdue times are measured against this fixed moment, so the results don't depend on
 * when the tests run.
 */
const now = Date.parse('2026-03-10T12:00:00Z');
const lead = (fields: Partial<ApiLead> = {}) => mapApiLead({ id: 7, ...fields });

// Each case gives only the fields that matter. A price of 0 must stay 0 and not become `null`, the
// nested `listing.id` and `assignedTo.id` win over the flat ids, and an assignee without a name is
// shown by email address.
test.each<[Partial<ApiLead>, Partial<Lead>]>([
  [{}, { id: '7', name: 'Unknown', vehicle: null, status: 'NEW', notes: '', lastActivityAt: null }],
  [{ listing: { price: '15000' } }, { listingPrice: 15_000, vehicle: null }],
  [{ listing: { price: 0, title: 'Kia Ceed', images: ['a', 'b'] } }, { listingPrice: 0, listingImage: 'a' }],
  [{ listingId: 'old', listing: { id: 'new' } }, { listingId: 'new' }],
  [{ buyer: { id: 'ann' } }, { buyerId: 'ann' }],
  [{ createdAt: '2026-03-01', updatedAt: '2026-03-02' }, { lastActivityAt: '2026-03-02' }],
  [
    {
      assignedTo: { id: 'tom', firstName: '', lastName: 'Ack', email: 'tom@example.com' },
      assignedToId: 'x',
    },
    { assignedToId: 'tom', assignedToName: 'Ack' },
  ],
  [{ assignedTo: { id: 'tom', email: 'tom@example.com' } }, { assignedToName: 'tom@example.com' }],
])('maps %j to %j', (fields, expected) => expect(lead(fields)).toMatchObject(expected));

// Ages round down: 90 minutes are `1h`, and 47 hours are `1d`. A time in the future counts as now,
// and a missing or unreadable one gives a dash.
test.each([
  ['2026-03-10T11:59:30Z', 'now', 'now'],
  ['2026-03-10T13:00:00Z', 'now', 'now'],
  ['2026-03-10T10:30:00Z', '1h', '1h ago'],
  ['2026-03-08T13:00:00Z', '1d', '1d ago'],
  [null, '–', '–'],
  ['soon', '–', '–'],
])('shows the age of %s as %s', (time, age, ago) =>
  expect([formatLeadAge(time, now), formatLeadTimeAgo(time, now)]).toEqual([age, ago]),
);

test.each([
  ['ann marie smith', 'AM'],
  ['Unknown', 'U'],
  ['  ', '?'],
])('the initials of "%s" are %s', (name, initials) => expect(getLeadInitials(name)).toBe(initials));

test('tags early stages as hot, later ones as warm and all others as cold', () => {
  // `PARKED` isn't in `leadStatuses`. It stands for a status that the app doesn't know, which must
  // still get a tag.
  const statuses = ['NEW', 'CONTACTED', 'QUALIFIED', 'NEGOTIATING', 'WON', 'LOST', 'PARKED'];
  expect(statuses.map(getLeadTag)).toEqual(['HOT', 'HOT', 'WARM', 'WARM', 'COLD', 'COLD', 'COLD']);
});

test('a follow-up is overdue after its time, unless the lead is won or lost', () => {
  const nextFollowUpAt = '2026-03-10T11:00:00Z';
  // Four of these have the default status `NEW`. Only the won one isn't active, so an unknown
  // status counts as active. The reminder at 11:00 is due for the first two.
  const leads = [
    lead({ nextFollowUpAt }),
    lead({ nextFollowUpAt, status: 'PARKED' }),
    lead({ nextFollowUpAt, status: 'WON' }),
    lead({ nextFollowUpAt: '2026-03-10T13:00:00Z' }),
    lead({ nextFollowUpAt: 'soon' }),
    lead(),
  ];
  expect(leads.map((one) => isFollowUpOverdue(one, now))).toEqual([true, true, false, false, false, false]);
  expect(countLeads(leads, now)).toEqual({ new: 4, active: 5, due: 2, sold: 1 });
});

// These dates are in local time, with months counted from 0, so the first case goes from 31
// December to 1 January. The second crosses to 29 March 2026, when European clocks go forward:
// there, adding a fixed number of hours to the time would miss 09:00.
test.each([
  [new Date(2026, 11, 31, 23, 59), new Date(2027, 0, 1, 9)],
  [new Date(2026, 2, 28, 0, 1), new Date(2026, 2, 29, 9)],
])('on %s, a reminder is set for %s', (today, expected) =>
  expect(getTomorrowMorning(today)).toBe(expected.toISOString()),
);

test('finds up to five vehicles by title, make or registration number', () => {
  const stock = ['AB12 CDE', 'AB13 CDE', 'AB14 CDE', 'AB15 CDE', 'AB16 CDE', 'AB17 CDE'].map((vrm) => ({
    id: vrm,
    title: 'Golf',
    make: 'Volkswagen',
    vrm,
  }));
  // `ab1` fits all six registration numbers but returns five. Case and outer spaces are ignored,
  // and a blank input finds nothing rather than everything.
  expect(
    ['ab1', ' ab17 ', 'GOLF', 'volks', 'audi', ' '].map((input) => findListings(stock, input).length),
  ).toEqual([5, 1, 5, 5, 0, 0]);
});

const createRecords = (count: number, from = 0) =>
  Array.from({ length: count }, (_, index) => ({ id: `${from + index}` }));

/** Makes `apiClient` return the pages in order, and then repeat the last one. */
function mockPages(pages: object[]) {
  // The reset drops replies and call counts left by an earlier case, which would otherwise distort
  // `toHaveBeenCalledTimes`.
  const request = jest.mocked(apiClient).mockReset();
  pages.forEach((page, index) => {
    const reply = { success: true, ...page };
    if (index === pages.length - 1) request.mockResolvedValue(reply);
    else request.mockResolvedValueOnce(reply);
  });
  return request;
}

// The columns are the title, the pages, the expected requests and the expected leads. In the first
// case, 50 records fill a page, so a second request follows; its 49 records end the loading with
// 99 leads.
test.each<[string, object[], number, number]>([
  ['stops after an incomplete page', [{ data: createRecords(50) }, { data: createRecords(49, 50) }], 2, 99],
  [
    'stops after a page without new records',
    [{ data: createRecords(50) }, { data: createRecords(50) }],
    2,
    50,
  ],
  ['stops when the total is reached', [{ data: createRecords(50), pagination: { total: 50 } }], 1, 50],
  [
    'stops after the last page, also if the number of pages is in `meta`',
    [{ data: createRecords(50), meta: { totalPages: 1 } }],
    1,
    50,
  ],
  ['leaves out records without an id', [{ data: [{ id: '' }, null, { id: 3 }] }], 1, 1],
])('%s', async (_, pages, requests, found) => {
  const request = mockPages(pages);
  expect(await getLeads()).toMatchObject({ leads: { length: found }, hasOlder: false });
  expect(request).toHaveBeenCalledTimes(requests);
});

test('loads the latest 2,000 leads of a larger dealership', async () => {
  // Advances with each request, so every page is full and has new ids. Only the limit of 40 pages
  // can then end the loading, at 40 × 50 leads.
  let page = 0;
  jest.mocked(apiClient).mockReset();
  jest
    .mocked(apiClient)
    .mockImplementation(async () => ({ success: true, data: createRecords(50, 50 * page++) }));
  expect(await getLeads()).toMatchObject({ leads: { length: 2000 }, hasOlder: true });
});
