import { accounts } from './accounts/routes';
import { accountDirectory } from './admin/accountRoutes';
import { handoverReview } from './admin/handoverRoutes';
import { ledgers } from './admin/ledgerRoutes';
import { adminWebsite } from './admin/websiteRoutes';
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
import { dealerVerification } from './dealerships/kycRoutes';
import { dealers } from './dealerships/routes';
import { dealerStaff } from './dealerships/staffRoutes';
import { deliveries } from './deliveries/routes';
import { pictures } from './files/pictureRoutes';
import { storage } from './files/routes';
import { referrals } from './finance/routes';
import { historyChecks } from './historyChecks/routes';
import { insurance } from './insurance/routes';
import { development } from './kit/developmentRoutes';
import type { Router } from './kit/routes';
import { dealerLeads } from './leads/routes';
import { damageReports } from './listings/damageRoutes';
import { guestEnquiries } from './listings/enquiryRoutes';
import { listingImport } from './listings/importRoutes';
import { ownListings } from './listings/ownerRoutes';
import { listingReview } from './listings/reviewRoutes';
import { listings } from './listings/routes';
import { sellingMethods } from './listings/sellingMethodRoutes';
import { listingWrites } from './listings/writeRoutes';
import { notifications } from './notifications/routes';
import { offers } from './offers/routes';
import { paymentHistory } from './payments/historyRoutes';
import { payouts } from './payments/payoutRoutes';
import { payments } from './payments/routes';
import { postcodes } from './postcodes/routes';
import { dealerAnalytics } from './sales/analyticsRoutes';
import { saleCancellations } from './sales/cancellationRoutes';
import { earnings } from './sales/earningsRoutes';
import { purchases } from './sales/purchaseRoutes';
import { sales } from './sales/saleRoutes';
import { sellerPages } from './sellers/pageRoutes';
import { profiles } from './sellers/profileRoutes';
import { sellerReviews } from './sellers/reviewRoutes';
import { sellers } from './sellers/routes';
import { serviceCases } from './services/caseRoutes';
import { serviceProviders } from './services/providerRoutes';
import { serviceRequests } from './services/requestRoutes';
import { serviceVerification } from './services/verificationRoutes';
import { serviceWork } from './services/workRoutes';
import { signInService } from './signIn/routes';
import { vehicleLookup } from './vehicleRegister/routes';
import { warranties } from './warranties/routes';
import { watchlist } from './watchlist/routes';

/** Add the router of a new subject here, and its sample data to `seedSample`. */
export const routers: Router[] = [
  development,
  signInService,
  storage,
  accounts,
  dealers,
  dealerVerification,
  dealerStaff,
  dealerLeads,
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
  serviceVerification,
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
  sellerPages,
  listingWrites,
  sellingMethods,
  listingReview,
  accountDirectory,
  handoverReview,
  ledgers,
  adminWebsite,
  vehicleLookup,
  damageReports,
  ownListings,
  guestEnquiries,
  paymentHistory,
  sales,
  earnings,
  purchases,
  dealerAnalytics,
  warranties,
  insurance,
];
