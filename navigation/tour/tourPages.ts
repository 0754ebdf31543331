import { formatPounds } from '@/core/formats';
import { BUYER_FEE } from '@/data/auctions/buyerFee';

export interface TourStep {
  id: string;
  title: string;
  description: string;
  /** The website's page for this step. `nativeTourDestination` returns its screen. */
  href?: string;
}

export const step = (id: string, href: string | undefined, title: string, description: string): TourStep => ({
  id,
  href,
  title,
  description,
});

export const adminSteps: readonly TourStep[] = [
  step(
    'admin-overview',
    '/dashboard/admin',
    'Admin dashboard',
    'See platform activity and the work that is waiting. This guide never approves, publishes or charges anything.',
  ),
  step(
    'admin-listings',
    '/dashboard/admin/listings',
    'Listing moderation',
    'Check the details, photos and declarations of a listing before you decide.',
  ),
  step(
    'admin-dealers',
    '/dashboard/admin/dealer-verification',
    'Dealer verification',
    'Review each business and its account. A dealer’s verification payment also covers their service applications.',
  ),
  step(
    'admin-services',
    '/dashboard/admin/services',
    'Service jobs and providers',
    'Review provider approvals, service jobs and disputes. Delivery, collection and recovery need Motor Trade and Public Liability Insurance; inspection needs Public Liability Insurance.',
  ),
  step(
    'admin-users',
    '/dashboard/admin/users',
    'Account management',
    'Find the right account first, then review it.',
  ),
  step(
    'admin-transactions',
    '/dashboard/admin/transactions',
    'Transactions',
    'Check the recorded status of each payment. Buyers pay sellers directly; listing fees and service payments are separate.',
  ),
  step(
    'admin-handovers',
    '/dashboard/admin/handovers',
    'Vehicle handovers',
    'Review the collection evidence and the confirmations before you approve a seller incentive.',
  ),
  step(
    'admin-cancellations',
    '/dashboard/admin/cancellations',
    'Sale cancellations',
    'Read each cancellation request together with its evidence.',
  ),
  step(
    'admin-warranties',
    '/dashboard/admin/warranty-orders',
    'Warranty orders',
    'Follow warranty orders, their payments and their fulfilment.',
  ),
  step(
    'admin-messages',
    '/dashboard/admin/messages',
    'Messages and support',
    'Check the account and the vehicle before you reply.',
  ),
];

export const dealerSteps: readonly TourStep[] = [
  step(
    'stock',
    '/dashboard/dealer/inventory',
    'Manage your stock',
    'Search your stock by vehicle or registration, and see what is Live, Under review, Rejected, Draft or Sold. Each vehicle has its own menu of actions.',
  ),
  step(
    'add',
    '/dashboard/dealer/inventory',
    'Add a vehicle',
    'Add Vehicle opens the listing wizard for an auction or a retail listing. Give truthful details, your own photos and the declarations. You can save a draft and finish it later.',
  ),
  step(
    'customers',
    '/dashboard/dealer/crm',
    'Customer enquiries',
    'Find enquiries and offers here, each with its vehicle. Use Add Customer for people who walk in or call. Set a follow-up and a stage for each customer.',
  ),
  step(
    'own-auctions',
    '/dashboard/dealer/auctions',
    'Your auctions',
    'Follow the auctions of your own stock: their schedules, bids, outcomes and handover steps.',
  ),
  step(
    'live',
    '/auctions/browse',
    'Live dealer auctions',
    `Verified dealers bid here. Check the listing, the minimum next bid and the closing time before you do. The winner pays the ${formatPounds(BUYER_FEE)} buyer fee, and the money for the vehicle goes straight to the seller.`,
  ),
  step(
    'bids',
    '/dashboard/dealer/bids?tab=auction',
    'Your auction bids',
    'See where you stand in each live auction. A provisional offer still needs the seller’s decision.',
  ),
  step(
    'offers',
    '/dashboard/dealer/bids?tab=retail',
    'Your retail offers',
    'See the status of each offer you’ve made on a retail vehicle, and reply to sellers.',
  ),
  step(
    'received',
    '/dashboard/dealer/offers',
    'Offers on your stock',
    'Read buyers’ offers on your listings and reply to them.',
  ),
  step(
    'saved',
    '/dashboard/dealer/wishlist',
    'Saved vehicles',
    'Your shortlist has an Auctions view and a Retail view. Saving a vehicle does not reserve it.',
  ),
  step(
    'purchases',
    '/dashboard/dealer/purchases',
    'Purchases and handovers',
    'See what is In progress, Completed or Cancelled, and filter by Auction or Retail. Each purchase shows its record, the seller, the fees and the handover. Confirm the collection only when it has happened.',
  ),
  step(
    'messages',
    '/dashboard/dealer/messages',
    'Messages',
    'Keep each conversation with its vehicle. You can also report messages and find your Velostra support conversations here.',
  ),
  step(
    'team',
    '/dashboard/dealer/team',
    'Your dealership team',
    'See your staff and their permissions. Give each person only the access they need. The tour won’t invite anyone.',
  ),
  step(
    'finance-calculator',
    '/dashboard/dealer/finance',
    'Platform finance calculator',
    'Choose whether the platform finance calculator shows on your retail listings. Buyers apply with the provider that Velostra chose. This is separate from your own finance badge.',
  ),
  step(
    'analytics',
    '/dashboard/dealer/analytics',
    'Dealership performance',
    'See the recorded activity of your dealership for each reporting period.',
  ),
  step(
    'earnings',
    '/dashboard/dealer/earnings',
    'Sales and earnings',
    'See your recorded sales, incentives and their payment status. A price shown here does not mean that Velostra received or paid out the money for a vehicle.',
  ),
];

/** For private buyers and sellers. */
export const personalSteps: readonly TourStep[] = [
  step(
    'cars',
    '/dashboard/user?tab=cars',
    'Your vehicle listings',
    'Find your listings and drafts with their status and our review feedback. An auction still needs approval, and a retail listing needs its listing payment.',
  ),
  step(
    'received',
    '/dashboard/user?tab=offers',
    'Offers you receive',
    'Read buyers’ offers and counter-offers. An offer doesn’t mean you’ve been paid.',
  ),
  step(
    'earnings',
    '/dashboard/user?tab=earnings',
    'Sales and earnings',
    'See your sales and seller incentives, with the payout details and the handover that an incentive needs. Buyers pay you directly.',
  ),
  step(
    'stats',
    '/dashboard/user?tab=stats',
    'Listing performance',
    'See the recorded activity on your listings.',
  ),
  step(
    'offers',
    '/dashboard/user?tab=bids',
    'Offers you make',
    'Follow your retail offers and the sellers’ replies. Bidding in dealer auctions is for verified dealers only.',
  ),
  step(
    'saved',
    '/dashboard/user?tab=watchlist',
    'Saved cars',
    'Find the vehicles you’ve saved. Saving a vehicle does not reserve it.',
  ),
  step(
    'purchases',
    '/dashboard/user?tab=purchases',
    'Your purchases',
    'Follow agreed purchases up to their collection. Inspect the vehicle and agree the arrangements with the seller.',
  ),
  step(
    'messages',
    '/dashboard/user?tab=messages',
    'Your messages',
    'Every conversation stays with its vehicle.',
  ),
  step(
    'warranties',
    '/dashboard/warranties',
    'Warranty purchases',
    'See your warranty applications and purchases. Read the cover and its terms. A warranty badge on a listing only invites you to ask that seller about it.',
  ),
  step(
    'service-jobs',
    '/services/jobs',
    'Delivery and inspection jobs',
    'See the jobs you’ve requested, their quotes and their status. The tour won’t post a job or accept a quote.',
  ),
  step(
    'cancellations',
    '/dashboard/cancellations',
    'Sale cancellations',
    'See your cancellation requests and their status. A request alone does not cancel a sale.',
  ),
];

/** For dealers and service providers, who can do delivery and inspection jobs. */
export const serviceSteps: readonly TourStep[] = [
  step(
    'partner',
    '/dashboard/partner',
    'Brevanta services and approvals',
    'Keep your business details, delivery and inspection applications, Motor Trade and Public Liability Insurance, payout verification and job preferences here. Dealer finance and warranty badges cover a dealer’s own listings only.',
  ),
  step(
    'jobs',
    '/dashboard/service/jobs',
    'Available service jobs',
    'See the jobs that are open to your approved services, and quote only when you are eligible. A preference does not approve a service.',
  ),
  step(
    'my-work',
    '/dashboard/service/jobs?tab=mine',
    'Your accepted service jobs',
    'Find the jobs assigned to your business. Jobs you win stay here.',
  ),
];
