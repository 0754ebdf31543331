/*
 * Checks which dashboard each pair of account role and viewed role leads to. In these cases, only
 * a dealer's dashboard changes with the view.
 */
import { dashboardFor } from './ProfileTabScreen';

test.each([
  ['contractor', 'buyer', 'provider'],
  ['finance_partner', 'buyer', 'partner'],
  ['insurance_partner', 'buyer', 'partner'],
  ['admin', 'buyer', 'admin'],
  ['dealer', 'dealer', 'dealer'],
  ['dealer', 'buyer', 'personal'],
  ['seller', 'seller', 'personal'],
  ['buyer', 'buyer', 'personal'],
] as const)('a %s in the %s’s view has the %s dashboard', (accountRole, role, dashboard) => {
  expect(dashboardFor(accountRole, role)).toBe(dashboard);
});
