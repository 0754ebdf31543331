import { accounts } from './areas/accounts';
import { analytics } from './areas/analytics';
import { appVersion } from './areas/appVersion';
import { assistant } from './areas/assistant';
import { auctions } from './areas/auctions';
import { bids } from './areas/bids';
import { blog } from './areas/blog';
import { chat } from './areas/chat';
import { damageReports } from './areas/damageReports';
import { dashboard } from './areas/dashboard';
import { dealers } from './areas/dealers';
import { deliveries } from './areas/deliveries';
import { development } from './areas/development';
import { historyChecks } from './areas/historyChecks';
import { legal } from './areas/legal';
import { listingImport } from './areas/listingImport';
import { listingMethods } from './areas/listingMethods';
import { listingReview } from './areas/listingReview';
import { listings } from './areas/listings';
import { listingWrites } from './areas/listingWrites';
import { notifications } from './areas/notifications';
import { offers } from './areas/offers';
import { payments } from './areas/payments';
import { payouts } from './areas/payouts';
import { pictures } from './areas/pictures';
import { postcodes } from './areas/postcodes';
import { profiles } from './areas/profiles';
import { referrals } from './areas/referrals';
import { saleCancellations } from './areas/saleCancellations';
import { sellerReviews } from './areas/sellerReviews';
import { sellers } from './areas/sellers';
import { serviceCases } from './areas/serviceCases';
import { serviceProviders } from './areas/serviceProviders';
import { serviceRequests } from './areas/serviceRequests';
import { serviceWork } from './areas/serviceWork';
import { signIn } from './areas/signIn';
import { storage } from './areas/storage';
import { tour } from './areas/tour';
import { vehicleLookup } from './areas/vehicleLookup';
import { watchlist } from './areas/watchlist';
import type { Area } from './kit/routes';

/**
 * Every part of the marketplace. A new one needs its file in areas/ and a line here. What other parts work with, too,
 * stands in records/, and what there is at the start in sample/.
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
