import { plantAccounts } from './accounts/sample';
import { plantTraders } from './accounts/sampleTraders';
import { plantAdminWork } from './admin/sample';
import { plantAnalytics } from './analytics/sample';
import { plantConversations } from './chat/sample';
import { plantAgreements } from './content/sample';
import { plantVerifications } from './dealerships/kycSample';
import { plantDealerships } from './dealerships/sample';
import { plantDeliveries } from './deliveries/sample';
import { plantHistoryChecks } from './historyChecks/sample';
import { plantInsuranceRequests } from './insurance/sample';
import type { World } from './kit/world';
import { plantLeads } from './leads/sample';
import { plantListings } from './listings/sample';
import { plantEnquiries } from './listings/sampleEnquiries';
import { plantDealerStock } from './listings/sampleStock';
import { plantNotifications } from './notifications/sample';
import { plantOffers } from './offers/sample';
import { plantNegotiations } from './offers/sampleNegotiations';
import { plantPayments } from './payments/sample';
import { plantSales } from './sales/sample';
import { plantSaleCancellations } from './sales/sampleCancellations';
import { plantReviews } from './sellers/sample';
import { plantServices } from './services/sample';
import { plantRegister } from './vehicleRegister/sample';
import { plantWarranties } from './warranties/sample';
import { plantSavedCars } from './watchlist/sample';

/** What there is at the start. Each subject's samples come after those that they tell of. */
export function plantSample(world: World): void {
  plantAccounts(world);
  plantDealerships(world);
  plantTraders(world);
  plantAgreements(world);
  plantReviews(world);
  plantListings(world);
  plantRegister(world);
  plantSavedCars(world);
  plantOffers(world);
  plantNegotiations(world);
  plantDeliveries(world);
  plantHistoryChecks(world);
  plantServices(world);
  plantConversations(world);
  plantSaleCancellations(world);
  plantSales(world);
  plantPayments(world);
  plantVerifications(world);
  plantAdminWork(world);
  plantEnquiries(world);
  plantAnalytics(world);
  plantWarranties(world);
  plantInsuranceRequests(world);
  plantDealerStock(world);
  plantLeads(world);
  // The last, as people are told of everything above.
  plantNotifications(world);
}
