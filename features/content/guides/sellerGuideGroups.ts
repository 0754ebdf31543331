/**
 * Holds the hand-written list of seller guides, sorted into groups by the seller's task.
 * `SellerGuides` turns each group into a card and each pair into a link, in the order given here,
 * and sends the slug to the article screen.
 */
interface GuideGroup {
  title: string;
  /** `slug` identifies the guide on the server. `title` is the text of its link. */
  guides: [slug: string, title: string][];
}

/**
 * A slug has to match the server's exactly, including any year in it, or the link finds no
 * article. The link text can be reworded freely. A group's title doubles as its React key, so two
 * groups can't share one.
 */
export const sellerGuideGroups: GuideGroup[] = [
  {
    title: 'Choose how to sell',
    guides: [
      [
        'velostra-auction-vs-retail-which-route-should-sellers-choose',
        'Auction or retail: which route suits your car?',
      ],
      ['ways-to-sell-a-car-compared', 'The ways to sell a car in the UK, compared'],
      ['how-to-price-used-car-for-sale-uk-asking-price-vs-trade-value-2026', 'Set a realistic asking price'],
    ],
  },
  {
    title: 'Prepare the paperwork',
    guides: [
      [
        'what-documents-do-you-need-to-sell-a-car-in-the-uk-2026-checklist',
        'Documents you need to sell your car',
      ],
      ['can-you-sell-car-without-v5c-uk-guide-2026', 'Selling without a V5C logbook'],
      ['can-you-sell-a-car-with-outstanding-finance-uk-guide-2026', 'Selling a car with outstanding finance'],
    ],
  },
  {
    title: 'Selling a car with faults',
    guides: [
      ['how-to-sell-non-runner-faulty-car-uk-guide-2026', 'Selling a faulty or non-running car'],
      ['can-you-sell-car-without-mot-uk-guide-2026', 'Selling a car without an MOT'],
      ['adblue-warning-problems-uk-used-car-sellers-guide-2026', 'What an AdBlue warning means for sellers'],
    ],
  },
];
