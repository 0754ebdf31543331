/*
 * Supplies the wording of the final onboarding step for an account role. The role is looked up in
 * a partial table, with the personal guide as the fallback, so there is a guide for any role. This
 * is display text: nothing here grants or checks a permission.
 */
import type { AccountRole } from '@/core/session/accountMapping';

interface RoleGuide {
  eyebrow: string;
  title: string;
  subtitle: string;
  /**
   * Texts must differ within a guide, because `GuideStep` uses each one as the React key of its
   * row.
   */
  items: string[];
}

/**
 * Shown to buyers and sellers, who have no entry in the table below.
 */
const personalGuide: RoleGuide = {
  eyebrow: 'PERSONAL ACCOUNT',
  title: 'Your Personal Account is ready.',
  subtitle: 'Use one account to buy retail vehicles and sell your own vehicle.',
  items: [
    'Buy retail vehicles directly from sellers.',
    'Sell by dealer auction with a free auction listing.',
    'Sell by retail listing for £1 until sold.',
    'Personal Accounts do not bid in dealer auctions.',
  ],
};

/**
 * `Partial` lets a role be left out without a type error. A new role therefore gets the personal
 * guide until it has an entry here, even if its account isn't a personal one.
 */
const ROLE_GUIDES: Partial<Record<AccountRole, RoleGuide>> = {
  dealer: {
    eyebrow: 'PARTNER ACCOUNT',
    title: 'Your Partner Account is ready.',
    subtitle: 'Complete verification before using protected trade tools.',
    items: [
      'Complete business details and KYC before dealer-auction bidding.',
      'Create free auction listings or £1 retail listings for stock.',
      'A £125 Velostra buyer fee applies to successful auction purchases.',
      'Delivery, Inspection, Finance and Warranty services require the relevant capability approval.',
    ],
  },
  contractor: {
    eyebrow: 'SERVICE PARTNER ACCOUNT',
    title: 'Your service account is ready.',
    subtitle: 'Complete capability approval for the work you want to provide.',
    items: [
      'Apply for the service capabilities your business provides.',
      'Protected service work is available only after approval.',
      'Use the service dashboard for eligible jobs, offers and activity.',
    ],
  },
  finance_partner: {
    eyebrow: 'FINANCE PARTNER ACCOUNT',
    title: 'Your finance workspace is ready.',
    subtitle: 'Use your partner dashboard for finance enquiries and quotes.',
    items: [
      'Review finance enquiries routed to your account.',
      'Return quotes through the Velostra finance workflow.',
      'Track enquiry activity from the finance dashboard.',
    ],
  },
  insurance_partner: {
    eyebrow: 'INSURANCE PARTNER ACCOUNT',
    title: 'Your insurance workspace is ready.',
    subtitle: 'Use your partner dashboard for insurance requests and quotes.',
    items: [
      'Review insurance quote requests routed to your account.',
      'Return quotes through the Velostra insurance workflow.',
      'Track request activity from the insurance dashboard.',
    ],
  },
};

/**
 * "dealer" finds its own entry, while "buyer" gives undefined, so `??` selects `personalGuide`.
 */
export const getRoleGuide = (role: AccountRole): RoleGuide => ROLE_GUIDES[role] ?? personalGuide;
