/*
 * Checks which change requests a side is offered in a status, and which kind is used when the
 * chosen one isn't offered. The first table compares the order of the options as well as their
 * presence.
 */
import { serviceJobChangeOptions, validServiceJobChangeKind } from './changeRules';

test.each([
  ['ACCEPTED', 'customer', 'CANCEL'],
  ['ACCEPTED', 'provider', 'CANNOT_ATTEND CANCEL'],
  ['PAID', 'customer', 'OTHER NOT_COMPLETED CANCEL RESCHEDULE'],
  ['IN_PROGRESS', 'provider', 'OTHER CANNOT_ATTEND NOT_COMPLETED CANCEL RESCHEDULE'],
  ['COMPLETED', 'customer', 'OTHER NOT_COMPLETED CANCEL'],
  ['RELEASED', 'visitor', 'OTHER NOT_COMPLETED CANCEL'],
])('in the status %s, the %s can request %s', (status, role, kinds) => {
  expect(serviceJobChangeOptions(status, role).map(({ kind }) => kind)).toEqual(kinds.split(' '));
});

// OTHER isn't offered before payment, so it becomes CANCEL there. A customer can't choose
// CANNOT_ATTEND, so it becomes OTHER.
test.each([
  ['OTHER', 'ACCEPTED', 'customer', 'CANCEL'],
  ['CANNOT_ATTEND', 'ACCEPTED', 'provider', 'CANNOT_ATTEND'],
  ['CANNOT_ATTEND', 'PAID', 'customer', 'OTHER'],
  ['RESCHEDULE', 'COMPLETED', 'provider', 'OTHER'],
  ['CANCEL', 'PAID', 'customer', 'CANCEL'],
] as const)('%s in the status %s, requested by the %s, becomes %s', (kind, status, role, valid) => {
  expect(validServiceJobChangeKind(kind, status, role)).toBe(valid);
});
