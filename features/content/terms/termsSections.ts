/*
 * Holds the text of the terms and turns it into numbered sections for display. Authors write a
 * compact form, in which a section is a title followed by strings, arrays or complete blocks. When
 * the module loads, company details from the settings are put into the text, `readBlock` expands
 * each entry into a typed block, and the position of a section gives its number. `BlockRenderer`
 * draws the resulting blocks by their `type`. The work is done once, so later changes to the
 * settings don't reach the text.
 */
import { settings } from '@/core/settings';

/**
 * These values are read once and placed in the text through template literals, so a sentence that
 * uses one needs backticks; in ordinary quotes the placeholder itself would be shown. A setting
 * that is undefined would appear as the word "undefined" in the terms. The e-mail address occurs
 * in four sections and the telephone number in two, so change them in the settings and not in the
 * sentences. Prices are not among these values: they are typed into the text by hand, and a test
 * compares some of them with the price data.
 */
const { COMPANY_NAME, COMPANY_NUMBER, CONTACT_EMAIL, COMPANY_PHONE, FEED_PARTNER_NAME, FEED_PRODUCT_NAME } =
  settings;
const COMPANY_OFFICE = settings.COMPANY_ADDRESS.split('|').join(', ');

/**
 * `BlockRenderer` imports this type and keeps a table with an entry for each tone. Adding a tone
 * here therefore stops that component from compiling until it has a background, a border, an icon
 * and an icon colour for it. Removing or renaming one has the same effect, since the table may not
 * hold other keys.
 */
export type CalloutTone = 'danger' | 'warn' | 'info';

/**
 * `type` tells the members apart and decides which other fields exist. `ul` and `steps` have the
 * same shape and differ in how they are drawn: bullets for the first, numbers counted from 1 for
 * the second. The renderer uses list items, terms and money lines as React keys, so none may occur
 * twice within a block. Amounts in money lines are plain text that nobody adds up: where the
 * dealer pays £125 and the seller receives £100, the £25 that is kept has to be worked out by
 * hand. A new member needs a case in `BlockRenderer`, which otherwise shows nothing for it.
 */
export type TermsBlock =
  | { type: 'p'; text: string }
  | { type: 'ul' | 'steps'; items: string[] }
  | { type: 'dl'; items: { term: string; def: string }[] }
  /** Lines such as "Dealer to seller: £8,450". */
  | { type: 'money'; title: string; lines: string[] }
  | { type: 'callout'; tone: CalloutTone; text: string };

/**
 * The finished form of a section, built once for each entry of `document` and shared by the
 * importers. The exported list is readonly, but that protects the list alone: the fields of a
 * section and its `blocks` array can still be assigned to. Treat them as constant, because a
 * change made by one screen would be seen by the others until the app restarts.
 */
export interface TermsSection {
  /**
   * Counted from 1 without gaps, in the order of `document`. It is a position and not a lasting
   * identifier: a section inserted after the first one becomes 2, and the section that was 2
   * becomes 3. Don't store it or quote it inside the terms. The text follows this rule by
   * referring to other sections in words, such as "The section on refunds", which stays right when
   * sections move.
   */
  num: number;
  /**
   * Written without its number, which is kept apart in `num`. Tests find sections by the exact
   * title, among them "What it costs" and "How long an auction runs", so renaming one of those
   * means changing the test as well. Titles should stay unique: a search by title stops at the
   * first match and would never reach a second section of the same name.
   */
  title: string;
  /**
   * Kept in the order in which they are written, and that order carries meaning. Many lists
   * complete the sentence before them: "We refund:" is one block, its list the next, and the
   * paragraph on how refunds are paid the third. Moving or removing one of them can leave a
   * sentence without its ending. The written form also permits a title with nothing after it,
   * which gives an empty array here.
   */
  blocks: TermsBlock[];
}

/** A string is a paragraph, an array is a list. */
type Written = string | string[] | TermsBlock;

/**
 * Facts recur, so a change has to be made in several sections. The £125 buyer fee is in the
 * definitions, its own section, the price list, both auction summaries and the payment examples;
 * listing prices are in the retail section, the price list and the retail summary. Two different
 * rules use 70%: a confirmed value of £10,000 gives an opening bid of £7,000, and the first bid
 * must then reach £4,900, or £4,200 if the reserve is £6,000. The constant belongs to this module
 * and hides the browser's global `document` inside it.
 */
const document: [title: string, ...blocks: Written[]][] = [
  [
    'Definitions',
    {
      type: 'dl',
      items: [
        { term: 'Velostra, we, us', def: `${COMPANY_NAME}, the company that runs the marketplace.` },
        {
          term: 'Marketplace',
          def: 'The Velostra app, the Velostra website and the services offered through them.',
        },
        { term: 'Account', def: 'Your registration with the marketplace, under one e-mail address.' },
        { term: 'User, you', def: 'Anybody who uses the marketplace, with or without an account.' },
        { term: 'Seller', def: 'A user who lists a vehicle for sale.' },
        {
          term: 'Private seller',
          def: 'A seller who does not sell the vehicle in the course of a business.',
        },
        { term: 'Buyer', def: 'A user who agrees to buy a vehicle from a seller.' },
        {
          term: 'Dealer',
          def: 'A motor trade business whose verification we have approved, and the staff it has invited.',
        },
        {
          term: 'Provider',
          def: 'A business approved to offer delivery, recovery or inspection through the marketplace.',
        },
        { term: 'Listing', def: 'The description, photographs and price with which a vehicle is offered.' },
        { term: 'Retail listing', def: 'A listing at an asking price, open to private and trade buyers.' },
        { term: 'Auction', def: 'A timed sale in which only dealers can bid.' },
        {
          term: 'Opening bid',
          def: 'The reference price with which an auction starts, set from the vehicle’s estimated value.',
        },
        {
          term: 'Reserve',
          def: 'The lowest price at which a vehicle is sold automatically when its auction closes. Bidders cannot see it.',
        },
        { term: 'Bid', def: 'A dealer’s binding offer in an auction.' },
        {
          term: 'Buy It Now',
          def: 'A price at which a dealer may ask to buy a vehicle before its auction closes.',
        },
        { term: 'Provisional offer', def: 'The highest bid of an auction that closed below its reserve.' },
        { term: 'Winner', def: 'The dealer to whom a vehicle is sold in an auction.' },
        { term: 'Buyer fee', def: 'The £125 that a winner pays to Velostra for each auction won.' },
        {
          term: 'Seller incentive',
          def: 'The £100 that Velostra pays to the seller after a qualifying auction sale.',
        },
        { term: 'Vehicle price', def: 'What the buyer pays to the seller for the vehicle itself.' },
        {
          term: 'Handover',
          def: 'The moment at which the buyer, or somebody on their behalf, takes the vehicle away.',
        },
        {
          term: 'Handover proof',
          def: 'The photograph with which a seller shows that the handover has taken place.',
        },
      ],
    },
  ],
  [
    'What Velostra is',
    'Velostra is a marketplace. It brings people who sell vehicles together with people who buy them, and gives both the tools to describe, value, offer and agree.',
    'We do not own, store, inspect or sell the vehicles that users list, and we are not an agent of either side. The contract of sale is made between the seller and the buyer. We never receive or hold the vehicle price.',
  ],
  [
    'What the marketplace offers',
    'Through the marketplace you can, depending on your account:',
    [
      'browse, save and compare vehicles;',
      'list a vehicle for retail sale or for auction;',
      'bid in auctions, if you are a verified dealer;',
      'make and answer offers;',
      'exchange messages with other users;',
      'order a vehicle history report;',
      'book delivery, recovery or an inspection from an independent provider;',
      'ask for a warranty quote, or to be put in touch with a finance provider;',
      'ask the assistant Quillo;',
      'follow your sales, purchases and payments in one place.',
    ],
    'Warranties, finance, delivery and inspections are supplied by other businesses under their own terms, which you see before you commit yourself.',
  ],
  [
    'Who may hold an account',
    'To open an account and to keep it you must:',
    [
      'be at least 18 years old;',
      'live in the United Kingdom, or act for a business established there;',
      'give your real name and an address at which you can be reached;',
      'confirm your e-mail address;',
      'keep your details up to date;',
      'hold no more than one personal account;',
      'use a dealer account if you trade in vehicles;',
      'have no account that we have closed for a breach of these terms.',
    ],
    'Your account is yours alone. Keep your password to yourself, and tell us at once if somebody else may have used it. You answer for what is done through your account until you have told us.',
  ],
  [
    'Verification',
    'Some features need proof of who you are. Dealers show who owns and runs their business, where it trades and, where it applies, its company and VAT registration. Each dealership pays £1 once, by card, to confirm its application. This payment is not refunded, whatever the outcome.',
    'We may ask for further documents, refuse an application, or review an approval when something has changed. Documents are used for verification alone and are seen only by the people who carry it out.',
  ],
  [
    'Your right to sell',
    'By listing a vehicle you confirm that:',
    [
      'you own it, or its owner has authorised you to sell it;',
      'you can pass on full ownership to the buyer;',
      'no finance, lease, logbook loan or other charge is outstanding, or you have declared it and will settle it before the handover;',
      'it has not been reported stolen;',
      'it is neither a clone nor assembled from others without that being recorded;',
      'nobody else has a claim to it that you have kept back;',
      'you hold the documents that you say come with it;',
      'you are not selling it elsewhere in a way that would stop you from completing a sale here.',
    ],
    'If you sell for an estate, an employer or a relative, be ready to show that you may do so.',
  ],
  [
    'Describing the vehicle',
    'Describe the vehicle as you would want it described to you. Your listing must state, truthfully and as far as you know:',
    [
      'make, model, age, fuel and transmission;',
      'the number of keepers and keys;',
      'its service history;',
      'mechanical faults, including those that come and go;',
      'electrical faults and warning lights;',
      'damage to the body, the glass, the wheels and the interior;',
      'any insurance write-off category;',
      'whether it has a valid MOT;',
      'modifications, and former use as a taxi, a hire car or for driving lessons;',
      'whether it was imported;',
      'recalls that are still open;',
      'repairs that are due;',
      'keys, parts or papers that are missing;',
      'anything else that a careful buyer would want to know.',
    ],
    'Details that we take from official records help you to fill in the form. Check them: the listing remains yours. If something changes before the handover, correct the listing and tell the buyer. Vehicles in write-off categories A and B may be offered by auction only.',
  ],
  [
    'Photographs',
    'A motor vehicle needs at least ten photographs, a touring caravan at least one. They must:',
    [
      'show the vehicle that is for sale, as it is now;',
      'show it from all sides, and from inside;',
      'show any damage from close by;',
      'be sharp, and taken in good light;',
      'be your own, or used with permission;',
      'not come from a maker, another advert or an image generator;',
      'not be edited to hide anything;',
      'not show people, contact details or advertising.',
    ],
  ],
  [
    'Mileage',
    'State the mileage that the odometer shows, and say so if you know or suspect that it is wrong, that the instrument has been replaced, or that it has been altered. Altering an odometer to deceive a buyer is an offence, and we report it.',
  ],
  [
    'Valuations and guide prices',
    'A valuation is an estimate made from market data and from what you have told us. It is neither an offer nor a promise that anybody will pay that price. You decide on your asking price and on your reserve. The estimate sets the opening bid of an auction, which is 70% of the value that you confirm. For a vehicle that is on Retail as well, you may set it lower.',
  ],
  [
    'Auction listings',
    'Private sellers and dealers may list a vehicle for auction free of charge. Our team looks at every listing before its auction starts, and may ask for changes or refuse it. A vehicle is in one auction at a time. Before its auction starts you may change the reserve and the bid increment, or cancel it.',
  ],
  [
    'Retail listings',
    'A retail listing is paid for once and runs until the vehicle is sold or you withdraw it. Basic costs £1. Standard costs £10 and includes a vehicle history report. Premium costs £25 and includes the report and 28 days of Featured Boost, which shows the listing more prominently.',
    'Your listing appears once our team has approved it. If we ask for changes, you correct it and send it in again without paying twice.',
  ],
  [
    'Retail sales',
    'Retail buyers pay no fee to Velostra. They may make an offer, to which the seller can agree, say no, or name another price. An accepted offer binds both sides, subject to the buyer finding the vehicle as described.',
    'After that, buyer and seller arrange the viewing, the payment and the handover between themselves. Mark the vehicle as sold when it has gone.',
  ],
  [
    'Entering a vehicle in an auction',
    'When you submit a vehicle for auction you settle:',
    [
      'when bidding starts;',
      'the reserve;',
      'the smallest step between bids;',
      'a Buy It Now price, if you want one, no lower than the reserve;',
      'where the vehicle can be seen and collected;',
      'whether it can be driven away, or has to be carried;',
      'which keys and papers come with it;',
      'the faults and damage that bidders are told of.',
    ],
    'Once the first bid can come, the terms of the auction stand. You may not bid on your own vehicle or have anybody do so for you.',
  ],
  [
    'How long an auction runs',
    'An auction runs for 24 hours. A bid in the last 3 minutes moves the close back by 3 minutes, as often as it happens. Our server’s clock decides, not the one on your screen.',
  ],
  [
    'Reserve and opening bid',
    'If the highest bid has reached the reserve at the close, the vehicle is sold to that bidder. If it has not, there is no sale unless the seller accepts the provisional offer.',
    'The first bid must reach 70% of the opening bid, or of the reserve if that is lower. Every further bid must exceed the highest by the increment that the seller has set.',
  ],
  [
    'Bidding',
    'Only verified dealers, and members of their staff who have that permission, can bid. When you bid:',
    [
      'you make a binding offer to buy at that price;',
      'you confirm that you can pay it;',
      'you have read the listing, its faults and its photographs;',
      'you know that a damage grade rests on what was reported and is not a mechanical check;',
      'you may take the bid back for 24 hours, but only while the auction is running;',
      'you do not agree prices with other bidders;',
      'you do not bid to raise the price for a seller.',
    ],
    'We may remove bids that were plainly a mistake, or that break these rules.',
  ],
  [
    'Buy It Now and provisional offers',
    'A Buy It Now request is an offer at the seller’s own price. The seller has 24 hours to accept it, or until the auction closes if that is sooner. It is not a sale until then. Buy It Now ends when the bidding reaches the reserve.',
    'After an auction that closed below its reserve, the seller may accept the highest bid within 72 hours. The bidder remains bound for that time, unless the seller declines or sells the vehicle elsewhere.',
  ],
  [
    'When the contract is made',
    'The contract of sale is made when an auction closes with a bid at or above the reserve, when the seller accepts a bid, a provisional offer or a Buy It Now request, or when a retail offer is accepted.',
    'It is a contract between buyer and seller. It includes the listing as it stood at that moment, with all faults declared in it, and these terms as far as they concern the sale.',
  ],
  [
    'The buyer fee',
    'The winner of an auction pays a buyer fee of £125 to Velostra within 72 hours. It is the same whatever the vehicle costs, and is separate from the vehicle price. £100 of it pays for the seller incentive, and £25 is our platform fee.',
    'The fee gives the winner the seller’s contact details and opens their conversation. If it is not paid in time, we may cancel the sale. We may waive the fee for a particular sale; nothing is then refunded if that sale is cancelled.',
    'The buyer fee is not refunded because a winner has changed their mind. The section on refunds says when it is.',
  ],
  [
    'Contact between buyer and seller',
    'After an auction, buyer and seller can write to each other once the buyer fee has been paid or waived. Answer within one working day. Keep what you agree in the conversation on the marketplace, where both of you can find it again.',
  ],
  [
    'Arranging collection',
    'The buyer collects the vehicle, or has it collected, on a day that suits both sides. Unless you agree otherwise, that is within 7 days of the payment of the buyer fee. Whoever drives the vehicle away makes sure that it is insured, taxed and fit for the road. A vehicle that is not must be carried.',
  ],
  [
    'Inspecting the vehicle',
    'The buyer may inspect the vehicle before paying for it. The seller makes it possible to:',
    [
      'see it in daylight, and clean enough to judge its paint;',
      'start it from cold;',
      'compare its chassis number with the logbook;',
      'read its mileage and warning lights;',
      'look at the service records and the MOT history;',
      'try all keys;',
      'check its tyres, wheels and tools;',
      'look underneath it;',
      'drive it a short way, where it is insured and roadworthy.',
    ],
  ],
  [
    'Independent inspections',
    'Where it is offered, the winner of an auction can order an inspection from an independent provider, linked to the purchase, after the buyer fee has been dealt with and before the handover is approved. If a completed linked inspection records faults, the winner may refuse the vehicle until it has been collected or the handover proof is in. The sale is then cancelled, and a buyer fee that was paid is refunded in full.',
  ],
  [
    'When the vehicle differs from its listing',
    'If the buyer finds a material difference, they tell the seller before the handover, with photographs. Both sides then try in good faith to settle it: by a repair, by a lower price, or by cancelling the sale.',
    'Wear that fits the vehicle’s age and mileage, faults declared in the listing, and damage visible in its photographs are no reason to ask for less.',
  ],
  [
    'Agreeing on another price',
    'A buyer may not use the inspection to lower the price without a reason. If you do agree on another price, write it in the conversation before any money is paid. The buyer fee stays the same.',
  ],
  [
    'Paying for the vehicle',
    'The buyer pays the vehicle price directly to the seller, in full, before taking the vehicle away. We do not check that payment, and cannot bring it back. So:',
    [
      'pay by bank transfer, while you are together;',
      'pay only to an account in the seller’s name;',
      'ask your bank to check that name;',
      'never pay to new details that arrive by message;',
      'as the seller, look at your account itself, not at a screenshot or an e-mail;',
      'release nothing until the money has cleared;',
      'then confirm in the app that you have been paid.',
    ],
  ],
  [
    'Handing the vehicle over',
    'At the handover the seller gives the buyer:',
    [
      'the vehicle, in the state in which it was inspected;',
      'all its keys;',
      'the new keeper’s part of the logbook;',
      'the service records and manuals;',
      'locking-wheel-nut keys and security codes;',
      'spare parts and accessories that the listing promised;',
      'letters of settlement for any finance;',
      'a receipt with the names, the date, the mileage and the price.',
    ],
    'The seller tells DVLA about the sale on the same day. From the handover on, the vehicle is at the buyer’s risk.',
  ],
  [
    'Handover proof',
    'After an auction sale the seller uploads one clear photograph which shows that this vehicle has been handed over, for example with the buyer, the driver or the carrier beside it. Ask people before you photograph them.',
    'Proof may be sent only after the vehicle price has cleared and the vehicle has left. Proof that is false, or sent too early, is a serious breach of these terms.',
  ],
  [
    'How we review the proof',
    'Our team compares the proof with the sale. If it is not clear enough, we say what is missing, and the seller may send it again. That alone neither cancels the sale nor changes the buyer fee.',
  ],
  [
    'The seller incentive',
    'Sellers who complete a qualifying auction sale receive £100 from Velostra. It is paid on top of the vehicle price, by us and not by the buyer.',
  ],
  [
    'Conditions of the incentive',
    'A sale qualifies when:',
    [
      'the vehicle was sold in an auction on the marketplace, by Buy It Now, or through a provisional offer;',
      'the buyer fee has been paid, or we have waived it;',
      'the buyer has paid the vehicle price in full;',
      'the seller has confirmed that payment in the app;',
      'the vehicle has been handed over to the winner;',
      'we have approved the handover proof;',
      'no cancellation or dispute about the sale is open;',
      'the seller has given us an account to which we can pay.',
    ],
  ],
  [
    'When no incentive is paid',
    'We pay no incentive, among other cases, when:',
    [
      'the sale was cancelled or refused;',
      'the vehicle was sold outside the marketplace;',
      'it was a retail sale;',
      'seller and winner are the same person or belong to the same business;',
      'the sale was made up to obtain the payment;',
      'the proof is false;',
      'the vehicle was seriously misdescribed.',
    ],
  ],
  [
    'How the incentive is paid',
    'We release the payment when we approve the handover proof. It goes to the payout account that you have connected with our payment provider or, if there is none, by bank transfer to the details in your settings. Your bank may need some days to credit it.',
  ],
  [
    'Returning the incentive',
    'If a sale is cancelled after we have paid the incentive, or if it turns out not to have qualified, you return the £100 within 14 days of our request. We may set it off against other payments that we owe you.',
  ],
  [
    'Changes to the incentive',
    'We may change or end the incentive for auctions that have not yet been submitted. The conditions that applied when you submitted your vehicle hold for that sale. There is one incentive for each vehicle sold.',
  ],
  [
    'What we expect of dealers',
    'A dealer that trades on the marketplace:',
    [
      'keeps its business and bank details correct;',
      'trades under the name that we have verified;',
      'holds the insurance that its trade needs;',
      'honours its winning bids;',
      'pays the buyer fee on time;',
      'collects vehicles on the agreed day;',
      'inspects fairly, and does not renegotiate as a matter of routine;',
      'tells retail customers that they are buying from a business;',
      'respects the rights that consumers have against a business;',
      'answers complaints in writing;',
      'keeps its stock on the marketplace up to date;',
      'uses sellers’ contact details for that one purchase only.',
    ],
  ],
  [
    'Dealership staff',
    'The owner of a dealership decides who works in its account and what they may do there. What staff do within their permissions binds the dealership. Remove people when they leave.',
  ],
  [
    'When a dealer does not complete',
    'If a winner does not pay, does not collect, or withdraws without a good reason, we may:',
    [
      'cancel the sale and release the seller;',
      'let the seller enter the vehicle in a new auction free of charge;',
      'keep the buyer fee;',
      'limit the number of the dealer’s open bids;',
      'ask for a fresh verification;',
      'suspend or close the dealer’s account.',
    ],
    'The seller’s own rights against the dealer remain as they are.',
  ],
  [
    'When a seller does not complete',
    'A seller who refuses to hand over a vehicle that was sold, or who has sold it elsewhere, loses the incentive and may lose the right to list. The buyer fee is refunded, and the buyer’s own rights against the seller remain as they are.',
  ],
  [
    'Disputes between users',
    'Speak to each other first. If that does not help, either side can ask for the sale to be cancelled, in the app. If the other side agrees, it is cancelled. If the other side declines, the sale stands. Our team decides instead:',
    [
      'once the handover proof is in, or a vehicle sold in an auction has been collected;',
      'once a delivery, an inspection or other work on the vehicle has been paid for through us;',
      'where both sides agree that there is a fault, damage, a wrong description or a payment problem;',
      'where the other side has no account, or none any more.',
    ],
    'We may ask both sides for photographs, videos and messages, and decide on our own fees and on the incentive. We are not a court: a decision of ours does not settle what buyer and seller owe each other.',
  ],
  [
    'Asking for a cancellation',
    'A sale is never removed silently. A request names its reason. If the reason is a fault, damage, a wrong description or a problem with the payment, add at least one photograph or video. You may withdraw your request for as long as it is open.',
  ],
  [
    'Your position as a buyer',
    'If you buy from a private seller, the vehicle must be as described and the seller must be entitled to sell it. There is no general right to return it, so inspect it well.',
    'If you buy as a consumer from a business, you have the rights that the Consumer Rights Act 2015 gives you, and for contracts made at a distance a right to cancel. Nothing in these terms takes them away. Dealers who buy in auctions buy in the course of their trade.',
  ],
  [
    'Vehicle history data',
    'History reports, MOT results and registration details come from official registers and other suppliers. They show what was recorded on the day of the request. Finance, theft or damage may be missing because it has not been reported yet.',
    'A report helps you to decide and does not replace an inspection. Reports are for you and for the buyer of that vehicle. Do not publish or resell them.',
  ],
  [
    'Verified users',
    'A mark such as “Verified” says that we have checked certain documents on a certain day. It does not recommend the user, and it does not vouch for a particular vehicle or payment.',
  ],
  [
    'The assistant Quillo',
    'Quillo answers questions, helps you to search and drafts descriptions. It is an automated service and can be wrong. Please remember:',
    [
      'what Quillo says is not legal, financial or technical advice;',
      'it binds neither us nor any seller;',
      'check a description that it has drafted before you publish it;',
      'prices and terms in a listing go before anything that Quillo says;',
      'you can ask for a person at any time;',
      'do not type in passwords, bank details or other people’s data;',
      'what you ask the assistant or the AI search, and the facts for a description, go to an outside provider, and only after you have agreed;',
      'in the support chat Quillo answers until you pause it in the menu there.',
    ],
  ],
  [
    'What you publish',
    'Your texts, photographs and reviews remain yours. You allow us, free of charge, to store, adapt and show them in order to run and advertise the marketplace, for as long as the listing and the record of its sale are kept. You confirm that you may give us this permission.',
    `We may pass on the public details of eligible listings to ${FEED_PARTNER_NAME}, whose ${FEED_PRODUCT_NAME} shows them to authorised dealers for research. Your name, your contact details and your messages are never part of it, and you can object at any time.`,
  ],
  [
    'Reviews and messages',
    'Write to others, and about them, as you would speak to them. Reviews and messages must not:',
    [
      'be untrue or misleading;',
      'insult, threaten or harass anybody;',
      'discriminate against anybody;',
      'give away private details of others;',
      'contain advertising or links to other marketplaces;',
      'be written in exchange for money or a favour;',
      'concern a purchase that never took place.',
    ],
    'We may read reported conversations, and remove what breaks these rules.',
  ],
  [
    'Our own rights',
    'The app, the website, their design, their texts and the Velostra name belong to us or to our licensors. You may use them to buy and sell on the marketplace, and for nothing else without our written consent.',
  ],
  [
    'What is not allowed',
    'You may not:',
    [
      'list a vehicle that you cannot sell;',
      'list the same vehicle twice;',
      'lead others around the buyer fee;',
      'bid without intending to buy;',
      'open an account in a false name;',
      'use another person’s account;',
      'ask for payment to an account that is not the seller’s;',
      'send malicious files or links;',
      'try to get into parts of the marketplace that are not meant for you;',
      'test or overload our systems without permission;',
      'collect other users’ data;',
      'offer stolen, cloned or unsafe vehicles;',
      'launder money;',
      'break the law in any other way.',
    ],
  ],
  [
    'Automated access',
    'Do not read or copy the marketplace by robots, scrapers or similar tools, and do not use its contents to train software, unless we have agreed to it in writing. Dealers may bring in their stock with the import tools that we provide.',
  ],
  [
    'Reporting a problem',
    `If you see a listing, a message or a user that breaks these rules, report it in the app or write to ${CONTACT_EMAIL}. We look at every report, and may remove contents while we do.`,
  ],
  [
    'Availability',
    'We work to keep the marketplace running, but cannot promise that it always will. Maintenance, faults and failures of other networks may interrupt it.',
    'If a fault of ours keeps dealers from bidding in the last hour of an auction, we may extend the auction, hold it again, or leave its result as it is, whichever is fairest to both sides.',
  ],
  [
    'Suspension',
    'We may limit or suspend an account, remove a listing or stop an auction when there are signs of:',
    [
      'fraud, or a false identity;',
      'a vehicle that may be stolen or unsafe;',
      'unpaid fees;',
      'repeated withdrawals from sales;',
      'abuse of other users;',
      'a risk to the security of the marketplace;',
      'a breach of the law or of these terms.',
    ],
    'We tell you why, unless the law forbids it or it would help a fraud, and you may ask us to look again.',
  ],
  [
    'Closing your account',
    'You may delete your account at any time in the settings, once nothing is left that has been paid for: until then, a vehicle whose buyer fee is paid has to be handed over, and a paid service completed. Your listings, bids and offers are then withdrawn, agreements without a payment end, and the other side is told. Your personal details are removed, except for records that the law obliges us to keep.',
    'We may close an account with 30 days’ notice, or at once after a serious breach.',
  ],
  [
    'What it costs',
    'Browsing, buying by retail and listing for auction are free. These are our fees:',
    [
      'Basic retail listing: £1',
      'Standard retail listing, with a vehicle history report: £10',
      'Premium retail listing, with a report and a 28-day Featured Boost: £25',
      'Vehicle history report by itself: £9.99',
      'Featured Boost by itself, for 28 days: £25',
      'Buyer fee for each auction won: £125',
      'Verification of a dealership: £1',
      'Share of what providers earn through the marketplace: 9%',
    ],
    'You see the price before you pay. A new price never applies to what you have already ordered.',
  ],
  [
    'Services of independent providers',
    'Delivery, recovery and inspections are carried out by independent providers. You choose a quote and pay through our payment provider. The provider is paid once you have confirmed the work, or when 48 hours have passed after it was recorded as finished and you have not raised a dispute.',
    'Payment for a warranty is payment for an order. Cover begins only when the warranty has been issued and its start date confirmed. If it cannot be arranged, you get your money back. We are not a lender: a finance provider decides on your application by itself.',
  ],
  [
    'Refunds',
    'We refund:',
    [
      'a listing fee, if the listing cannot be published at all;',
      'a history report that we cannot deliver;',
      'the full buyer fee, if a linked inspection leads to a justified refusal;',
      'the full buyer fee, if we approve a cancellation for which the seller or the vehicle is the reason;',
      'normally £100 of the buyer fee, if the handover can finally not be proved and the sale falls through;',
      'a payment that was taken twice;',
      'whatever else the law says.',
    ],
    'Refunds go back to the card or account from which you paid, usually within 10 working days.',
  ],
  [
    'Your right to cancel a paid service',
    'If you are a consumer, you may cancel a service that you have ordered from us within 14 days, without giving a reason. An e-mail is enough.',
    'If you ask us to begin at once, as you do when you publish a listing or order a report, you pay for what we have done until you cancel. The right ends when the service has been fully provided.',
  ],
  [
    'Tax',
    'Our prices include VAT where it is due. Sellers, dealers and providers see to their own taxes, including any that fall due on the seller incentive. We report sellers’ income to HM Revenue & Customs where the law obliges us to.',
  ],
  [
    'Data protection',
    'Our Privacy Policy says which personal data we use, for what, and what rights you have. It is part of the app and of the website.',
  ],
  [
    'Other people’s contact details',
    'When you learn the name, the telephone number or the address of another user, use them for that sale only. Delete them when you no longer need them. Dealers and providers answer for this data themselves, as the law requires.',
  ],
  [
    'News and advertising',
    'We send you messages about your own listings, bids, offers and orders, since you need them. You receive advertising only if you have agreed to it, and can stop it at any time through the link in each e-mail.',
  ],
  [
    'Meeting safely',
    'Most meetings go well. To keep it so:',
    [
      'meet by day, at the seller’s home or at business premises;',
      'take somebody along, or tell somebody where you are;',
      'check that the seller’s name and address match the logbook;',
      'keep the keys in your hand while others look at the vehicle;',
      'keep papers with your address and signature out of photographs;',
      'carry no large sums of cash;',
      'never pay a deposit for a vehicle that you have not seen;',
      'never share a code that was sent to your phone;',
      'go if something feels wrong, and tell us.',
    ],
  ],
  [
    'Test drives',
    'Before a test drive, the seller looks at the driver’s licence and makes sure that they are insured for this vehicle. The seller comes along. A vehicle without a valid MOT may not be driven on the road, except to a test that has been booked.',
  ],
  [
    'What we answer for',
    'We provide the marketplace with reasonable care and skill. Nothing in these terms limits our liability for death or injury caused by negligence, for fraud, or for anything else for which the law allows no limit.',
  ],
  [
    'What we do not answer for',
    'Since we are not a party to the sale, we are not liable for:',
    [
      'the condition, safety or legality of a vehicle;',
      'the truth of a listing, a message or a review;',
      'whether a buyer pays or a seller delivers;',
      'money that users send to each other;',
      'the work of providers, insurers and lenders;',
      'errors in data that come from registers and suppliers;',
      'a valuation that the market does not confirm;',
      'events that are beyond our control.',
    ],
  ],
  [
    'If you are a consumer',
    'If we break these terms, we answer for the loss that was a foreseeable result. We provide the marketplace to you for private use, and are not liable for business losses.',
  ],
  [
    'If you are a business',
    'Towards businesses we are not liable for lost profit, lost business or indirect loss. Our total liability for all claims in a year is limited to the fees that you have paid to us in that year, or to £500 if that is more.',
  ],
  [
    'If others make claims against us',
    'If somebody makes a claim against us because you have broken these terms or the law in the course of your business, you make good what it reasonably costs us. We tell you about the claim without delay and give you the chance to answer it.',
  ],
  [
    'Complaints',
    `Write to ${CONTACT_EMAIL} or call ${COMPANY_PHONE}, Monday to Friday from 9am to 6pm. Tell us what has happened and what would put it right. We confirm your complaint within 2 working days and answer it within 14 days, or say why we need longer.`,
  ],
  [
    'Changes to these terms',
    'We may change these terms when the law, our services or our costs change. We tell you at least 30 days before, unless the change is to your advantage or has to be made at once. If you do not agree, you can close your account before it takes effect. Sales that have been agreed remain under the terms of their day.',
  ],
  [
    'Notices',
    `We write to the e-mail address in your account or notify you in the app. You reach us at ${CONTACT_EMAIL} or, by post, at our registered office.`,
  ],
  [
    'Transfer',
    'We may transfer our rights and duties to another company that continues the marketplace, as long as your rights do not suffer. You may not transfer your account.',
  ],
  [
    'If a part of these terms does not hold',
    'If a court finds a part of these terms invalid, the rest remains in force. If we do not insist on a right at once, we can still do so later.',
  ],
  [
    'The whole agreement',
    'These terms, the Privacy Policy and the conditions that you see when you order something are the whole agreement between you and us. Dealers and providers also sign the partner agreement, which goes before these terms where the two differ. Nobody else has rights under them.',
  ],
  [
    'Law and courts',
    'The law of England and Wales applies. The courts of England and Wales decide on disputes; if you are a consumer in Scotland or Northern Ireland, you may also go to the courts there.',
  ],
  [
    'In short: selling by auction',
    {
      type: 'steps',
      items: [
        'Enter the registration and get a free estimate.',
        'Describe the vehicle with all its faults, and add photographs.',
        'Set a reserve and the time at which bidding starts.',
        'Submit the listing, which our team reviews.',
        'Watch verified dealers bid for 24 hours.',
        'If the reserve is reached, the vehicle is sold. If not, you have 72 hours to accept the highest bid.',
        'The winner pays the £125 buyer fee within 72 hours.',
        'Arrange the inspection and the collection with the winner.',
        'The winner pays the vehicle price directly to you.',
        'Confirm in the app that the full amount has cleared.',
        'Hand over the vehicle, its keys and its papers, and tell DVLA.',
        'Upload a photograph of the handover.',
        'We approve it and pay you £100.',
      ],
    },
  ],
  [
    'In short: buying by auction',
    'For verified dealers:',
    [
      'read the listing, its faults and its history;',
      'bid, or ask to Buy It Now;',
      'pay the £125 buyer fee within 72 hours of winning;',
      'arrange the inspection and the collection with the seller;',
      'order an independent inspection if you want one;',
      'settle any difference from the listing before you pay;',
      'pay the seller the vehicle price in full;',
      'collect the vehicle with its keys and papers.',
    ],
  ],
  [
    'In short: retail',
    'For everybody:',
    [
      'the seller pays £1, £10 or £25 once, and the listing runs until the vehicle is sold;',
      'the buyer pays no fee, makes an offer, inspects the vehicle and pays the seller directly;',
      'there is no buyer fee and no seller incentive.',
    ],
  ],
  [
    'Who pays whom',
    {
      type: 'money',
      title: 'A vehicle sold by auction for £8,450',
      lines: [
        'Dealer to seller: £8,450',
        'Dealer to Velostra: £125',
        'Velostra to seller: £100',
        'Velostra keeps: £25',
      ],
    },
    {
      type: 'money',
      title: 'A vehicle sold by retail for £8,450',
      lines: [
        'Buyer to seller: £8,450',
        'Buyer to Velostra: £0',
        'Seller to Velostra: £1 (Basic listing)',
        'Velostra to seller: £0',
      ],
    },
  ],
  [
    'Company information',
    `Velostra is run by ${COMPANY_NAME}, registered in England and Wales under number ${COMPANY_NUMBER}. Its registered office is at ${COMPANY_OFFICE}.`,
    `You can reach us by e-mail at ${CONTACT_EMAIL} and by telephone on ${COMPANY_PHONE}.`,
  ],
  [
    'Acceptance',
    'By opening an account, or by using the marketplace without one, you accept these terms. If you do not agree with them, please do not use it.',
    'When the terms change in a way that concerns your account, the app asks you to read and accept the new version. What you accept there is the exact text that is shown to you.',
  ],
];

/**
 * Expands one entry of the compact form. The kind of value decides the result, so authors needn't
 * write a `type` for the two commonest blocks. The section on refunds, for example, is written as
 * a string, an array and a string, and becomes a `p`, a `ul` and a `p`. `map` calls this with an
 * index as well, which is ignored: a block doesn't depend on its position. It runs while the
 * module loads, for each block of each section.
 */
function readBlock(written: Written): TermsBlock {
  // "For everybody:" becomes `{ type: 'p', text: 'For everybody:' }`. The text is taken literally
  // and nothing parses it later on its way through `BlockRenderer`, so Markdown or HTML typed into
  // a paragraph would be shown as characters. For a second paragraph, write a second string in the
  // section instead of a line break inside the first.
  if (typeof written === 'string') return { type: 'p', text: written };
  // An array always becomes a bulleted list. A numbered one has to be written as an object with
  // `type: 'steps'`, as in the summary of selling by auction; turning it into a bare array would
  // lose its numbers. Arrays must be recognised before the last branch, since what is left there
  // is returned unchanged as a finished block. Definitions and payment examples take that path.
  // Neither branch copies: the block refers to the same items that `document` holds.
  return Array.isArray(written) ? { type: 'ul', items: written } : written;
}

/** When you change the terms, update the date on `TermsScreen`. */
export const TERMS_SECTIONS: readonly TermsSection[] = document.map(([title, ...blocks], index) => ({
  num: index + 1,
  title,
  blocks: blocks.map(readBlock),
}));
