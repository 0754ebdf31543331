/*
 * Checks the format of 200 generated UUIDs, with their version and variant digits, and that none
 * repeats.
 */
import { createUuid } from './uuid';

test('creates unique UUIDs of version 4', () => {
  const uuids = Array.from({ length: 200 }, createUuid);
  for (const id of uuids) {
    expect(id).toMatch(/^[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}$/);
  }
  expect(new Set(uuids).size).toBe(uuids.length);
});
