/** Don't mention awards or statistics here: `AboutScreen` says that trust doesn't come from them. */
export const trustPrinciples = [
  {
    title: 'Clarity first',
    text: 'You see what something costs, who does what and what happens next before you commit to it.',
  },
  {
    title: 'Trust through information',
    text: 'Vehicle data, seller details and the relevant checks are shown together, so you can decide for yourself.',
  },
  {
    title: 'Direct marketplace relationships',
    text: 'Velostra provides the steps and the tools. Buyer and seller remain responsible for the deal between them.',
  },
];

/**
 * Has the same `title` and `text` fields as `trustPrinciples`, so code that renders one list can
 * take the other. The texts describe real rules: an auction has a set end, a retail listing runs
 * until the car is sold, and a business signs up once. Nothing links these strings to the code
 * behind those rules, so they need editing when a rule changes.
 */
export const differences = [
  {
    title: 'Auction and retail routes',
    text: 'Sellers choose what fits the vehicle: a dealer auction with a set end, or a retail listing that runs until the car is sold.',
  },
  {
    title: 'Compare before committing',
    text: 'Buyers can browse, put vehicles side by side and read all there is to know before they take the next step.',
  },
  {
    title: 'One Partner Account',
    text: 'A business signs up once, and adds the services and capabilities that match its work as it grows.',
  },
];

/**
 * Several answers repeat statements made elsewhere. That Velostra never holds the vehicle money is
 * also said in `TraderPricingScreen`, and that buyers pay sellers directly in
 * `CarBodyGuideScreen`, so keep the wording in agreement. The finance answer lists the details an
 * applicant enters, which ties it to the fields of that form.
 */
export const ABOUT_FAQ = [
  {
    question: 'Is Velostra involved in the sale of vehicles?',
    answer:
      'No. Velostra is a marketplace: buyers and sellers agree the sale between themselves, and the money for the vehicle goes straight from one to the other. Velostra never holds it.',
  },
  {
    question: 'How does vehicle information work?',
    answer:
      'A listing can carry official vehicle data, photos, history information and what the seller has told us. Read it closely, and arrange any inspection or further check that you consider right before you buy.',
  },
  {
    question: 'How do auctions work?',
    answer:
      'Verified dealers bid against each other for a set time. The auction then puts the successful dealer in touch with the seller to arrange the next steps, and the vehicle is paid for directly between the two.',
  },
  {
    question: 'What is a Partner Account?',
    answer:
      'It is the main account for a business. Vehicle Dealer, Delivery & Recovery and Vehicle Inspection are capabilities that you use from it, not separate accounts for customers.',
  },
  {
    question: 'How do finance and warranty services work?',
    answer:
      "On participating listings you can apply for finance: enter your name, email address and phone number, then carry on to the chosen provider's own application. Velostra does not lend money, and charges its finance partner a fee for a successful application. Finance providers who would like to work with us should contact our team directly. Warranty enquiries and partnerships are handled by Velostra's own administrators.",
  },
];
