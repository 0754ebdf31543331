/*
 * Declares the params of each screen, for the compiler only. The lists nest like the navigators:
 * the root holds the main and auth stacks, and the main stack holds the tabs, each through
 * `NavigatorScreenParams`, which accepts a nested `{ screen, params }`. A plain `undefined` means
 * that a screen takes no params, and a union with `undefined` means that they may be left out. The
 * global declaration at the end gives these names to `useNavigation()`.
 */
import type { NavigatorScreenParams } from '@react-navigation/native';
import type { ListingParam } from '@/data/auctions/auctionsApi';
import type { CarListing } from '@/data/listings/carListing';

/**
 * Only `listingId` is certain to be there. A screen that shows the other details must cope without
 * them.
 */
interface LinkedVehicle {
  listingId: string;
  title?: string;
  registration?: string;
  make?: string;
  model?: string;
  year?: number;
}

/**
 * The lists are type aliases because React Navigation expects types that fit an index signature,
 * which an interface doesn't do by itself.
 */
export type TabParamList = {
  Home: undefined;
  /** `_t` is a timestamp. A new one applies the filters again, even if they haven't changed. */
  Search: ({ _t?: number } & Record<string, unknown>) | undefined;
  Live: undefined;
  Saved: undefined;
  Profile: undefined;
  DealerHome: undefined;
  DealerStock: { status?: string } | undefined;
  DealerCustomers: undefined;
  /**
   * The site menu passes "live" here in dealer mode. Without params, the screen has to choose a
   * section itself.
   */
  DealerBuyBid: { initialSection?: 'live' | 'shortlisted' | 'bids' | 'mine' } | undefined;
};

export type AuthStackParamList = {
  Onboarding: undefined;
  Login: undefined;
  Signup: undefined;
  ForgotPassword: undefined;
  ResetPassword: undefined;
  /**
   * The main stack also has `Terms`, `PrivacyPolicy` and `CookiePolicy`. These copies serve the
   * times when `Auth` is the only root screen, such as before the intro has been seen.
   */
  Terms: undefined;
  PrivacyPolicy: undefined;
  CookiePolicy: undefined;
};

/**
 * Whether an entry includes `undefined` also matters outside navigation calls: the site menu's
 * targets require `params` exactly where it doesn't. Removing `| undefined` from a route makes
 * menu items without params fail to compile.
 */
export type MainStackParamList = {
  /**
   * A search opens through this entry, as `{ screen: 'Search', params: { … } }`.
   */
  Tabs: NavigatorScreenParams<TabParamList> | undefined;
  VehicleDeepLink: { slug: string };
  AuctionDeepLink: { auctionId: string };
  /**
   * Takes the whole listing, not an id, so a caller must have loaded it first. `VehicleDeepLink`
   * needs only a slug.
   */
  VehicleDetail: { listing: CarListing; makeOffer?: boolean };
  LiveAuctionDetailed: { listing: ListingParam };
  Messages: undefined;
  /**
   * `openChat` passes the id of the room as `threadId`.
   */
  ChatScreen: { threadId: string };
  Compare: { initialListing?: CarListing } | undefined;
  Settings: { section?: string } | undefined;
  DealerAnalytics: undefined;
  DealerInventory: { status?: string } | undefined;
  DealerLeads: undefined;
  DealerKYC: { businessType?: string; reverify?: boolean } | undefined;
  DealerTeam: undefined;
  DealerOnboarding: undefined;
  /** The offers for `focusListingId` come first. */
  DealerOffers: { focusListingId?: string } | undefined;
  DealerSaved: undefined;
  DealerMyOffers: { fromBidsOffers?: true } | undefined;
  DealerPurchases:
    | {
        stage?: 'progress' | 'completed' | 'cancelled';
        channel?: 'auction' | 'retail' | 'all';
        view?: 'history' | 'retail';
      }
    | undefined;
  DealerPurchaseDetail: { saleId: string; reconciled?: boolean };
  DealerEarnings: undefined;
  FinancePreferences: undefined;
  DealerFinance: undefined;
  Services: undefined;
  /**
   * `serviceType` is required, so this screen can't be opened without params. The site menu gives
   * only the type, which leaves `kind` and `purchase` undefined.
   */
  CreateServiceJob: { serviceType: 'DELIVERY' | 'INSPECTION'; kind?: string; purchase?: LinkedVehicle };
  CustomerServiceJobs: undefined;
  CustomerServiceJobDetail: { jobId: string };
  PartnerDashboard:
    | { openSection?: 'services' | 'business' | 'preferences'; capabilityId?: string }
    | undefined;
  PartnerAgreementInfo: undefined;
  ProviderCapabilities: undefined;
  ProviderVerification: { capabilityId?: string } | undefined;
  ProviderMatching: { capabilityId?: string } | undefined;
  ProviderOverview: undefined;
  ProviderJobs: { initialTab?: 'open' | 'assigned' } | undefined;
  ProviderJobDetail: { jobId: string };
  ProviderLeads: undefined;
  ProviderLeadDetail: undefined;
  ProviderMessages: undefined;
  Terms: undefined;
  PrivacyPolicy: undefined;
  AuctionGuide: undefined;
  HowItWorks: undefined;
  About: undefined;
  Contact: { topic?: 'finance-partnership' | 'warranty-partnership' | 'insurance-partnership' } | undefined;
  TraderPricing: undefined;
  Pricing: undefined;
  Reviews: undefined;
  Blog: undefined;
  BlogArticle: { slug?: string } | undefined;
  BusinessSpotlight: { slug?: string } | undefined;
  CarBodyGuide: undefined;
  PartnerGuide: undefined;
  WarrantyTerms: undefined;
  CookiePolicy: undefined;
  Warranty: { listingId?: string } | undefined;
  WarrantyOrder: { id: string };
  GuestEnquiries: undefined;
  WarrantyOrders: undefined;
  Finance: { listingId?: string } | undefined;
  /**
   * All fields are optional, but the object isn't: `{}` compiles, and leaving out the params
   * doesn't. The same holds for `PurchaseFlow`.
   */
  AuctionComplete: {
    listingId?: string;
    auctionId?: string;
    hammerPrice?: number;
    buyerFee?: number;
    bidCount?: number;
    listingTitle?: string;
    listingImage?: string;
    lotNumber?: string;
    paymentDeadline?: string;
  };
  Notifications: undefined;
  NotificationSettings: undefined;
  MyListingDashboard: undefined;
  PurchaseFlow: {
    listingId?: string;
    salePrice?: number;
    buyerFee?: number;
    listingTitle?: string;
    listingImage?: string;
    sellerName?: string;
    paymentType?: string;
    auctionId?: string;
  };
  DealerListingMethod: undefined;
  SellLanding: { listingType?: 'AUCTION' | 'CLASSIFIED'; badgeTier?: string } | undefined;
  /**
   * `prefill` can be any object, so its fields must be checked or cast before they are read.
   */
  SellCarFlow:
    | { listingId?: string; listingType?: 'AUCTION' | 'CLASSIFIED'; badgeTier?: string; prefill?: object }
    | undefined;
  SellerListings: { focusListingId?: string; focusAction?: 'mark_sold' } | undefined;
  MyCars: undefined;
  SellerAuctions:
    | {
        initialTab?: string;
        /**
         * The type `true` leaves two states, set or absent. An explicit `false` doesn't compile.
         */
        openCreate?: true;
        preselectListingId?: string;
        focusAuctionId?: string;
        focusListingId?: string;
        alsoRetailListingId?: string;
        /** The text of the price field, such as "£12,500". */
        alsoRetailPrice?: string;
        alsoRetailTier?: string;
      }
    | undefined;
  BuyerDashboard: undefined;
  SellerDashboard: undefined;
  UnifiedDashboard: undefined;
  /** The offers for `focusListingId` come first. */
  SellerOffers: { focusListingId?: string } | undefined;
  /** Defaults to "current". */
  BuyerOffers: { view?: 'current' | 'history' | 'all' | 'accepted' | 'rejected' | 'cancelled' } | undefined;
  Earnings: undefined;
  BuyerBids: undefined;
  BuyerPurchaseHistory: undefined;
  BuyerDeliveryRequests: undefined;
  SellerProfile: { sellerId: string };
  SellerAllListings: { sellerId: string; sellerName?: string };
  SellerPerformance: undefined;
  PaymentHistory: undefined;
  SaleCancellations: undefined;
  AcceptInvite: { token?: string } | undefined;
  AdminDashboard: undefined;
  AdminAuctions: undefined;
  AdminTransactions: undefined;
  AdminListingsReview: undefined;
  AdminDealerKyc: undefined;
  AdminHandovers: undefined;
  AdminAppInsights: undefined;
  ReportProblem: { fromScreen?: string } | undefined;
  AdminAccounts: undefined;
  AdminAccountDetail: { userId: string };
};

/**
 * `rootScreens` returns names from this list, and only some of them are mounted at a time. A name
 * that compiles can therefore still have no screen in the current session.
 */
export type RootStackParamList = {
  VerifyEmail: undefined;
  Main: NavigatorScreenParams<MainStackParamList> | undefined;
  Auth: NavigatorScreenParams<AuthStackParamList> | undefined;
  PartnerAgreement: undefined;
  PostSignupOnboarding: undefined;
};

// The default types of `useNavigation()`, so that any component can open a screen by its name.
declare global {
  // An interface can't extend two types that disagree about a property. Omitting the three names
  // that both stacks have takes their params from the auth list, so the two stacks may differ. Tab
  // names aren't included, so a tab is opened through `Tabs` with a nested `screen`.
  namespace ReactNavigation {
    interface RootParamList
      extends Omit<MainStackParamList, 'Terms' | 'PrivacyPolicy' | 'CookiePolicy'>,
        AuthStackParamList,
        RootStackParamList {}
  }
}
