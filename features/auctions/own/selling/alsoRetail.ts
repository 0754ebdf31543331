/*
 * Supports adding a Retail listing to a vehicle that is already in an auction. It turns a package
 * name into a valid tier, and the result of a submission into the title and message of a notice,
 * most of which assure the seller that the auction carries on.
 */
import { getErrorMessage } from '@/core/requests/errorMessages';
import type { BadgeTier } from '@/data/listings/apiListing';
import { type SubmissionResult, submissionNotice } from '@/data/listings/submitListing';

/**
 * The wide type lets `includes` accept any string, while `satisfies` still makes the compiler
 * reject an entry that isn't a `BadgeTier`.
 */
const TIERS: readonly string[] = ['BASIC', 'STANDARD', 'PREMIUM'] satisfies BadgeTier[];

/** Returns "BASIC" unless `tier` is one of `TIERS`, since links may contain any text. */
export const toBadgeTier = (tier: string | undefined): BadgeTier =>
  TIERS.includes(tier ?? '') ? (tier as BadgeTier) : 'BASIC';

const PUBLISH_LATER = 'Your auction is unchanged. Publish the Retail draft from My Listings when ready.';

/**
 * States without a case of their own, such as `paymentFailed`, count as a saved draft. The error's
 * message then comes first, as in "The card was declined. Your auction is unchanged."
 */
export function getAlsoRetailNotice(submission: SubmissionResult): { title: string; message: string } {
  const { state, error } = submission;
  switch (state) {
    case 'live':
      return {
        title: 'Retail listing published',
        message: 'The Retail listing is live and your auction remains available under its existing rules.',
      };
    case 'inReview':
      return {
        title: 'Retail listing submitted for review',
        message:
          'Payment was successful. The Retail listing will go live after admin review; your auction continues separately.',
      };
    case 'paymentCancelled':
      return {
        title: 'Payment cancelled',
        message:
          'The Retail listing was saved as a draft. Your auction is unchanged. You can publish the Retail listing later from My Listings.',
      };
    // The user has paid, or may have paid. Don't tell them to pay again.
    case 'paidNotSubmitted':
    case 'paymentPending':
    case 'unconfirmed':
      return submissionNotice(submission);
    default:
      return {
        title: 'Retail listing saved as draft',
        message: `${getErrorMessage(error, 'Payment could not be completed.')} ${PUBLISH_LATER}`,
      };
  }
}
