import { type Account, accountsIn } from '../accounts/records';
import { ownDealership } from '../dealerships/records';
import { optional, text } from '../kit/fields';
import { found, refuse } from '../kit/refusals';
import { type Area, anyone, get, post, signedIn } from '../kit/routes';
import { keeps, type World } from '../kit/world';
import { noteInterest } from '../leads/records';
import { actingId, type Listing, listingsIn, shownListing } from '../listings/records';
import { notify } from '../notifications/records';

/** Who has called about which vehicle. The dealership hears of each once. */
const callsIn = keeps(() => new Set<string>());

/** At auction the parties learn each other's numbers after the sale. */
const isOnRetail = ({ type, status }: Listing) =>
  type === 'CLASSIFIED' && (status === 'ACTIVE' || status === 'OFFER_ACCEPTED');

/** Dealerships publish their number; private people give theirs to members while they have something to sell. */
function phoneOf(world: World, seller: Account, reader: Account | null, listingId?: string): string | null {
  const offered = [...listingsIn(world).values()].filter(
    ({ id, sellerId }) => sellerId === seller.id && (!listingId || id === listingId),
  );
  if (!offered.some(isOnRetail)) return null;
  const dealership = ownDealership(world, seller.id)?.profile;
  return dealership?.phone || (reader && !dealership && seller.phone) || null;
}

/** How buyers reach sellers. */
export const sellers: Area = {
  routes: [
    get(
      '/sellers/:id/phone',
      anyone,
      { listingId: optional(text({ max: 100 })) },
      ({ world, user, params, query }) => {
        const seller = found(accountsIn(world).get(params.id), 'This seller');
        const phone = phoneOf(world, seller, user, query.listingId);
        return { phoneAvailable: phone !== null, phone };
      },
    ),

    post(
      '/dealers/leads/activity/call',
      signedIn,
      { listingId: text({ min: 1 }) },
      ({ world, user, body }) => {
        const listing = shownListing(world, user, body.listingId);
        const { id, sellerId, title } = listing;
        if (!ownDealership(world, sellerId)) refuse(409, 'Only calls to dealerships are recorded.');
        if (sellerId === actingId(world, user)) return;
        noteInterest(world, listing, user.id, 'phone');
        const call = `${user.id} ${id}`;
        if (callsIn(world).has(call)) return;
        callsIn(world).add(call);
        notify(world, sellerId, {
          type: 'LEAD_CALL',
          title: `${user.firstName} ${user.lastName.charAt(0)} is calling you`,
          message: `About the ${title}`,
          link: '/dashboard/dealer/inventory',
          entityType: 'LISTING',
          entityId: id,
        });
      },
    ),
  ],
};
