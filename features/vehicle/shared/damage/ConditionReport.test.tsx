/*
 * Checks that a caravan has a condition section only if there is something to report in it.
 */
import { render, screen } from '@testing-library/react-native';
import type { ApiListing } from '@/data/listings/apiListing';
import { mapApiListingToCarListing } from '@/data/listings/carListing';
import { ConditionReport } from './ConditionReport';

test.each<[string, Partial<ApiListing>, number]>([
  ['without known problems', {}, 0],
  ['with a leaking roof', { mechanicalIssues: 'The roof leaks' }, 1],
])('a caravan %s has %i condition sections', (_, facts, count) => {
  const vehicle = mapApiListingToCarListing({ id: 'van', bodyType: 'CARAVAN', ...facts });
  // A caravan has no damage report, so the fields of `damage` are never read and an empty object
  // will do.
  render(<ConditionReport vehicle={vehicle} damage={{} as never} hasScrolled />);
  expect(screen.queryAllByText('CONDITION & DAMAGE')).toHaveLength(count);
});
