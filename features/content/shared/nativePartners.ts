/** An independent business that Velostra features. */
export interface SpotlightPartner {
  /**
   * Identifies the partner in lower case, with a hyphen instead of a space. Keep it different for
   * each entry, so that a lookup by slug has a single result.
   */
  slug: string;
  name: string;
  category: string;
  strapline: string;
  summary: string;
  /**
   * Required, unlike `website`: an entry without a website can still be contacted.
   */
  email: string;
  /** Only if the business advertises a price. */
  priceNote?: string;
  /**
   * A complete address that may already carry a query string, as in the second entry. Code that
   * adds parameters has to extend that query and not append a second question mark.
   */
  website?: string;
  /** The logo and the banners are paths on the website. */
  logoUrl?: string;
  /**
   * The value starts with a slash and has no host. A native app has no page address to resolve it
   * against, so it must be joined to the website's base address before an image can load.
   */
  bannerDesktopUrl?: string;
  /**
   * Optional independently of the desktop banner, so the type allows an entry to have one without
   * the other.
   */
  bannerMobileUrl?: string;
  /**
   * Required, but the type allows an empty list.
   */
  highlights: string[];
  /**
   * Required, so a new entry has to decide. Both present entries are true, and a filter on this
   * field drops neither.
   */
  featured: boolean;
}

/**
 * The annotation makes the compiler reject an entry that lacks a required field or has a misspelt
 * one. The array is shared by its importers and isn't readonly, so copy it before sorting or
 * changing it.
 */
export const nativePartners: SpotlightPartner[] = [
  {
    slug: 'amberley-resolve',
    name: 'Amberley Resolve',
    category: 'After-sales support',
    strapline: 'Customer complaints, settled fairly and on time.',
    summary:
      'Amberley Resolve answers customers’ complaints on behalf of independent motor dealers. Its case handlers take over the correspondence, keep to the legal deadlines and suggest a settlement that both sides can accept, so that a dispute over a gearbox doesn’t end in court.',
    email: 'hello@amberley-resolve.example',
    priceNote:
      'Advertised from £39 a month. Ask Amberley Resolve to confirm its current prices, VAT and terms before you subscribe.',
    highlights: [
      'Every complaint answered within two working days',
      'Letters written by people who know consumer law',
      'A record of each case for your files',
      'Advice before a problem becomes a complaint',
    ],
    featured: true,
  },
  {
    slug: 'ledgerlane',
    name: 'Ledgerlane',
    category: 'Dealer management software',
    strapline: 'Stock, sales and paperwork in one place.',
    summary:
      'Ledgerlane is the back office of a small dealership: each vehicle from its purchase to its invoice, with preparation costs, margin and VAT scheme worked out along the way. It runs in a browser and needs no installation.',
    email: 'sales@ledgerlane.example',
    website: 'https://ledgerlane.example/dealers?utm_source=velostra&utm_medium=spotlight',
    logoUrl: '/assets/images/partners/ledgerlane-logo.webp',
    bannerDesktopUrl: '/assets/images/partners/ledgerlane-wide.webp',
    bannerMobileUrl: '/assets/images/partners/ledgerlane-tall.webp',
    highlights: [
      'The true margin of every car, preparation included',
      'Invoices and purchase records in a few taps',
      'Margin-scheme VAT worked out for you',
      'Exports for your accountant',
    ],
    featured: true,
  },
];
