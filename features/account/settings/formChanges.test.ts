/*
 * Checks that a finished save doesn't discard what was typed while it ran. The phone number was
 * sent as 2 but reads 23 by then, so it stays an edit, while the unchanged name moves to `saved`
 * in its trimmed form.
 */
import { toAccountForm } from './accountForm';
import { markSaved, noChanges } from './formChanges';

const user = { id: 'u1', email: 'a@b.uk', firstName: 'Ann', phone: '1', postcode: 'LS1' };
const loaded = toAccountForm(user, { ...user, role: 'BUYER', postcode: 'YO1' });
const type = (edits: object) => ({ ...noChanges, edits });

test('keeps edits that were made during a save', () => {
  const sent = { ...loaded, firstName: ' Anna', phone: '2' };
  expect(
    markSaved(type({ firstName: ' Anna', phone: '23' }), sent, { firstName: 'Anna', phone: '2' }),
  ).toEqual({
    saved: { firstName: 'Anna', phone: '2' },
    edits: { phone: '23' },
  });
});
