import { accounts } from './accounts/routes';
import { appVersion } from './analytics/appVersionRoutes';
import { analytics } from './analytics/routes';
import { assistant } from './assistant/routes';
import { bids } from './auctions/bidRoutes';
import { auctions } from './auctions/routes';
import { chat } from './chat/routes';
import { blog } from './content/guideRoutes';
import { legal } from './content/legalRoutes';
import { tour } from './content/tourRoutes';
import { dashboard } from './dashboard/routes';
import { dealers } from './dealerships/routes';
import { deliveries } from './deliveries/routes';
import { pictures } from './files/pictureRoutes';
import { storage } from './files/routes';
import { referrals } from './finance/routes';
import { historyChecks } from './historyChecks/routes';
import { development } from './kit/developmentRoutes';
import type { Area } from './kit/routes';
import { damageReports } from './listings/damageRoutes';
import { listingImport } from './listings/importRoutes';
import { listingMethods } from './listings/methodRoutes';
import { listingReview } from './listings/reviewRoutes';
import { listings } from './listings/routes';
import { listingWrites } from './listings/writeRoutes';
import { notifications } from './notifications/routes';
import { offers } from './offers/routes';
import { payouts } from './payments/payoutRoutes';
import { payments } from './payments/routes';
import { postcodes } from './postcodes/routes';
import { saleCancellations } from './sales/cancellationRoutes';
import { profiles } from './sellers/profileRoutes';
import { sellerReviews } from './sellers/reviewRoutes';
import { sellers } from './sellers/routes';
import { serviceCases } from './services/caseRoutes';
import { serviceProviders } from './services/providerRoutes';
import { serviceRequests } from './services/requestRoutes';
import { serviceWork } from './services/workRoutes';
import { signIn } from './signIn/routes';
import { vehicleLookup } from './vehicleRegister/routes';
import { watchlist } from './watchlist/routes';

/**
 * Every part of the marketplace. A new one needs its routes in the folder of its subject and a line here. What other
 * subjects work with, too, stands in records.ts, and what there is at the start in sample.ts.
 */
export const areas: Area[] = [
  development,
  signIn,
  storage,
  accounts,
  dealers,
  legal,
  analytics,
  payouts,
  profiles,
  chat,
  auctions,
  bids,
  dashboard,
  listingImport,
  listings,
  pictures,
  watchlist,
  appVersion,
  deliveries,
  notifications,
  payments,
  postcodes,
  serviceCases,
  serviceProviders,
  serviceRequests,
  serviceWork,
  tour,
  offers,
  historyChecks,
  assistant,
  sellers,
  blog,
  referrals,
  saleCancellations,
  sellerReviews,
  listingWrites,
  listingMethods,
  listingReview,
  vehicleLookup,
  damageReports,
];
