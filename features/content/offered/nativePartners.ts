/** A business outside Velostra that the marketplace features. */
export interface SpotlightPartner {
  /**
   * The name in lower case with a hyphen for the space: "Amberley Resolve" has `amberley-resolve`.
   * It is typed by hand, so renaming a partner does not change it.
   */
  slug: string;
  category: string;
  name: string;
  strapline: string;
}

export const nativePartners: SpotlightPartner[] = [
  {
    slug: 'amberley-resolve',
    category: 'After-sales support',
    name: 'Amberley Resolve',
    strapline: 'Customer complaints, settled fairly and on time.',
  },
  {
    slug: 'ledgerlane',
    category: 'Dealer management software',
    name: 'Ledgerlane',
    strapline: 'Stock, sales and paperwork in one place.',
  },
];
