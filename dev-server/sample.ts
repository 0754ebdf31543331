/*
 * Fills an empty server state with all sample data by calling the seed function of each area in
 * turn. The functions return nothing and pass their results on only through the shared `state`,
 * where later ones look up what earlier ones have stored. An error in one of them ends the whole
 * run.
 */
import { seedAccounts } from './accounts/sample';
import { seedTraders } from './accounts/sampleTraders';
import { seedAdminWork } from './admin/sample';
import { seedAnalytics } from './analytics/sample';
import { seedConversations } from './chat/sample';
import { seedAgreements } from './content/sample';
import { seedDealerships } from './dealerships/sample';
import { seedKyc } from './dealerships/sampleKyc';
import { seedDeliveries } from './deliveries/sample';
import { seedHistoryChecks } from './historyChecks/sample';
import { seedInsuranceRequests } from './insurance/sample';
import type { ServerState } from './kit/serverState';
import { seedLeads } from './leads/sample';
import { seedListings } from './listings/sample';
import { seedEnquiries } from './listings/sampleEnquiries';
import { seedDealerStock } from './listings/sampleStock';
import { seedNotifications } from './notifications/sample';
import { seedOffers } from './offers/sample';
import { seedNegotiations } from './offers/sampleNegotiations';
import { seedPayments } from './payments/sample';
import { seedSales } from './sales/sample';
import { seedSaleCancellations } from './sales/sampleCancellations';
import { seedReviews } from './sellers/sample';
import { seedServices } from './services/sample';
import { seedRegister } from './vehicleRegister/sample';
import { seedWarranties } from './warranties/sample';
import { seedWatchlist } from './watchlist/sample';

/** The order matters: sample data refer to records that were created before them. */
export function seedSample(state: ServerState): void {
  // Has to come early, because later functions look up accounts by their email address.
  seedAccounts(state);
  seedDealerships(state);
  seedTraders(state);
  seedAgreements(state);
  seedReviews(state);
  seedListings(state);
  seedRegister(state);
  seedWatchlist(state);
  seedOffers(state);
  seedNegotiations(state);
  seedDeliveries(state);
  seedHistoryChecks(state);
  seedServices(state);
  seedConversations(state);
  // Needs the auctions and accepted offers. If they were missing, its requests would be dropped
  // without an error.
  seedSaleCancellations(state);
  // Comes after the cancellations, because it records a cancelled sale for approved requests.
  // Listings added after this call are neither used as templates nor given a sale by it.
  seedSales(state);
  seedPayments(state);
  seedKyc(state);
  seedAdminWork(state);
  seedEnquiries(state);
  seedAnalytics(state);
  seedWarranties(state);
  seedInsuranceRequests(state);
  seedDealerStock(state);
  seedLeads(state);
  // Must be the last: creates notifications about the records above.
  seedNotifications(state);
}
