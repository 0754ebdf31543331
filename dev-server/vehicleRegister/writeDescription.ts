import type { Account } from '../accounts/records';
import { dealershipOf } from '../dealerships/records';
import { joinWithAnd } from '../kit/joinWithAnd';
import type { ServerState } from '../kit/serverState';

/**
 * Excludes mileage, owners, condition and service history: sellers may still correct them, and the listing
 * shows them anyway.
 */
type Facts = {
  make: string;
  model: string;
  year?: string;
  fuelType?: string;
  transmission?: string;
  color?: string;
  features?: string[];
};

const formatCode = (code = '') => code.toLowerCase().replace(/_/g, ' ').replace('plugin', 'plug-in');

function aboutVehicle({ make, model, ...facts }: Facts): string {
  const drive = [formatCode(facts.fuelType), formatCode(facts.transmission)].filter(Boolean).join(' ');
  const opening = [facts.year, make, model].filter(Boolean).join(' ');
  return `${opening}${facts.color ? ` in ${facts.color.toLowerCase()}` : ''}${drive ? `, ${drive}` : ''}.`;
}

/** Leaves out contact details, which don't belong in a description. */
function aboutDealer(state: ServerState, user: Account): string {
  const profile = dealershipOf(state, user.id)?.profile;
  if (!profile) return '';
  const warranty = profile.warrantyOffered ? profile.warrantyDetails : null;
  return [profile.description, user.location && `You’ll find us in ${user.location}.`, warranty]
    .filter(Boolean)
    .join(' ');
}

/** Stands in for the language model. */
export const writeDescription = (state: ServerState, user: Account, facts: Facts): string =>
  [
    aboutVehicle(facts),
    facts.features?.length ? `Equipment includes ${joinWithAnd(facts.features)}.` : '',
    aboutDealer(state, user),
  ]
    .filter(Boolean)
    .join('\n\n');
