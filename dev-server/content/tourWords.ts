/** What the guided tour says at each of its steps. The app asks for the audio of a text by the text's digest. */
type TourText = readonly [title: string, description: string];

/**
 * Each entry is a title and a description, grouped by the kind of user or page. Titles are not
 * unique: “Business verification”, “Sales and earnings” and “Sale cancellations” each occur more
 * than once, so a title alone can't identify a step. The test of the narration route hashes the
 * last Appearance text as “Appearance. Choose light or dark mode.”, which is the title, a full
 * stop, a space and the description. Changing a single character, even a curly apostrophe, gives
 * another digest and so asks for other audio. The server accepts any well-formed digest and
 * doesn't look it up in this list.
 */
export const tourTexts: readonly TourText[] = [
  // Opening
  [
    'Let’s explore Velostra',
    'This walkthrough opens the pages of your account one by one and points out what you can do there. Use Next and Back, jump to a topic, or skip the tour at any time; voice guidance is optional. What you may do still depends on your account, and the tour never submits a form, a bid or a payment.',
  ],
  [
    'Your dashboard',
    'Your dashboard brings your listings, purchases and account activity together. Account Settings is in the account menu.',
  ],
  [
    'Find a vehicle',
    'Search cars, caravans and campervans, motorcycles and commercial vehicles, and narrow the results by make, model and price. Open a listing to see its photos and contact the seller.',
  ],
  [
    'Choose how to sell',
    'Sell at auction or at your own retail price. Dealer auctions are free to list, and a basic retail listing costs £1 until the vehicle is sold. For a caravan you enter the details and your price yourself, as Velostra gives no valuation for it.',
  ],
  [
    'Listing packages',
    'Compare the Basic, Standard and Premium retail packages. Payment and approval by our team still apply, and the tour buys no package.',
  ],

  // Admin
  [
    'Admin dashboard',
    'See platform activity and the work that is waiting. This guide never approves, publishes or charges anything.',
  ],
  [
    'Listing moderation',
    'Check the details, photos and declarations of a listing before you decide about it.',
  ],
  [
    'Dealer verification',
    'Review each business and its account. The verification payment of a dealer also covers their service applications.',
  ],
  [
    'Service jobs and providers',
    'Review provider approvals, service jobs and disputes. Delivery, collection and recovery need Motor Trade and Public Liability Insurance; inspection needs Public Liability Insurance.',
  ],
  ['Account management', 'Find the right account first, then review it.'],
  [
    'Transactions',
    'Check the recorded status of each payment. Buyers pay sellers directly; listing fees and service payments are separate.',
  ],
  [
    'Vehicle handovers',
    'Review the collection evidence and the confirmations before you approve a seller incentive.',
  ],
  ['Sale cancellations', 'Read each cancellation request together with its evidence.'],
  ['Warranty orders', 'Follow warranty orders, their payments and their fulfilment.'],
  ['Messages and support', 'Check the account and the vehicle before you reply.'],

  // Dealers
  [
    'Manage your stock',
    'Search your stock by vehicle or registration, and see what is Live, Under review, Rejected, Draft or Sold. Each vehicle has its own menu of actions.',
  ],
  [
    'Add a vehicle',
    'Add Vehicle opens the listing wizard for an auction or a retail listing. Give truthful details, your own photos and the declarations. You can save a draft and finish it later.',
  ],
  [
    'Customer enquiries',
    'Enquiries and offers arrive here with the vehicle that they are about. Add Customer records people who walk in or call. Set a follow-up and a stage for each of them.',
  ],
  [
    'Your auctions',
    'Follow the auctions of your own stock: their schedules, bids, outcomes and handover steps.',
  ],
  [
    'Live dealer auctions',
    'Verified dealers bid here. Check the listing, the minimum next bid and the closing time before you do. The winner pays the £125 buyer fee, and the money for the vehicle goes straight to the seller.',
  ],
  [
    'Your auction bids',
    'See where you stand in each live auction. A provisional offer still needs the seller’s decision.',
  ],
  [
    'Your retail offers',
    'See how each offer that you made on a retail vehicle stands, and answer the sellers.',
  ],
  ['Offers on your stock', 'Read and answer the offers that buyers make on your listings.'],
  [
    'Saved vehicles',
    'Your shortlist has an Auctions view and a Retail view. Saving a vehicle does not reserve it.',
  ],
  [
    'Purchases and handovers',
    'See what is In progress, Completed or Cancelled, and filter by Auction or Retail. Each purchase shows its record, the seller, the fees and the handover. Confirm the collection only when it has happened.',
  ],
  [
    'Messages',
    'Keep each conversation in the thread of its vehicle. Support and reporting controls are there when you need them.',
  ],
  [
    'Your dealership team',
    'See your staff and their permissions. Give each person only the access that they need. The tour invites nobody.',
  ],
  [
    'Platform finance calculator',
    'Choose whether the platform finance calculator shows on your retail listings. Buyers apply with the provider that Velostra chose. This is separate from your own finance badge.',
  ],
  ['Dealership performance', 'See the recorded activity of your dealership for each reporting period.'],
  [
    'Sales and earnings',
    'See your recorded sales, incentives and their payment status. A price shown here does not mean that Velostra received or paid out the money for a vehicle.',
  ],

  // Buyers and sellers
  [
    'Your vehicle listings',
    'Find your listings and drafts with their status and our review feedback. An auction still needs approval, and a retail listing needs its listing payment.',
  ],
  [
    'Offers you receive',
    'Read the offers and counter-offers of buyers. An offer does not confirm that money has arrived.',
  ],
  [
    'Sales and earnings',
    'See your sales and seller incentives, with the payout details and the handover that an incentive needs. Buyers pay you directly.',
  ],
  ['Listing performance', 'See the recorded activity on your listings.'],
  [
    'Offers you make',
    'Follow your retail offers and the sellers’ answers. Bidding in dealer auctions is for verified dealers only.',
  ],
  ['Saved cars', 'Find the vehicles that you saved. Saving a vehicle does not reserve it.'],
  [
    'Your purchases',
    'Follow agreed purchases up to their collection. Inspect the vehicle and agree the arrangements with the seller.',
  ],
  ['Your messages', 'Every conversation stays with its vehicle.'],
  [
    'Warranty purchases',
    'See your warranty applications and purchases. Read the cover and its terms. A warranty badge on a listing only invites you to ask that seller about it.',
  ],
  [
    'Delivery and inspection jobs',
    'See the jobs that you requested, their quotes and their status. The tour posts no job and accepts no quote.',
  ],
  [
    'Sale cancellations',
    'See your cancellation requests and their status. A request alone does not cancel a sale.',
  ],

  // Service providers
  [
    'Brevanta services and approvals',
    'Keep your business details, delivery and inspection applications, Motor Trade and Public Liability Insurance, payout verification and job preferences here. Dealer finance and warranty badges cover a dealer’s own listings only.',
  ],
  [
    'Available service jobs',
    'See the jobs that are open to your approved services, and quote only when you are eligible. A preference does not approve a service.',
  ],
  [
    'Your accepted service jobs',
    'Find the jobs assigned to your business. Accepted work stays within reach.',
  ],

  // Settings
  ['Personal details', 'Keep your name, contact details and location up to date.'],
  [
    'My dealership services',
    'Your business profile and its finance and warranty badges are here. The platform finance calculator is a separate option.',
  ],
  ['Partner Business Profile', 'The business details that your service jobs need are here.'],
  ['Business verification', 'Verify your address here.'],
  [
    'Finance badge',
    'Switch this on when your dealership arranges finance itself. The badge shows on your own listings only.',
  ],
  [
    'Warranty badge',
    'Switch this on when your dealership offers warranties on its own listings. This is apart from Velostra’s warranty partnerships.',
  ],
  [
    'Collection, delivery and recovery',
    'This service is on by default for new dealer accounts. Before you can take jobs, complete business verification, verified payouts, the declaration and trade insurance. Your £1 dealer verification is reused.',
  ],
  [
    'Vehicle inspection',
    'This service is on by default too. It needs Public Liability Insurance, but not Motor Trade Insurance, and there is no further £1 charge.',
  ],
  [
    'Business verification',
    'See your verification status and the legal type of your business. The £1 account verification is not charged again.',
  ],
  [
    'Notifications & privacy',
    'Choose whether you get an e-mail about a sale and whether others see your public profile. Save preferences keeps your choices.',
  ],
  [
    'Payouts & bank account',
    'Connect your payouts and keep your bank details here. Payouts for service jobs need a verified payout account.',
  ],
  ['Appearance', 'Choose light or dark mode.'],
  ['Password & account security', 'Change your password here. Deleting your account is permanent.'],
  [
    'Ratings & Reviews',
    'Read the feedback that you received and gave, and see your public profile as others do.',
  ],
  ['Account Type', 'See which account types are open to you and what a change affects.'],

  // Finish
  [
    'Replay whenever you need',
    'To see this tour again, open Account Settings, Personal details, and press the red “Replay App Tour” button. Voice guidance is optional.',
  ],
  [
    'You’re ready to explore',
    'To see this tour again, open Account Settings, Personal details, and press the red “Replay App Tour” button. The account menu always leads back to your dashboard, and Contact Support reaches our team.',
  ],
];
