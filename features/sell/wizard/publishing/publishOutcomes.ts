/*
 * Describes how an attempt to publish can end: the dialog to show, where to go next and whether
 * the form is finished. Fixed results are entries of `outcomes`, while functions build those whose
 * text depends on an error. Several of these depend on `isRefusal`: a refusal is definite, so the
 * server's reason can be shown, whereas after another error the request may still have taken
 * effect and the wording stays cautious. `publishListing` chooses the outcome and `usePublish`
 * carries it out.
 */
import type { RouteTarget } from '@/core/navigationRef';
import { getErrorMessage, isNetworkError } from '@/core/requests/errorMessages';
import { isRefusal } from '@/core/requests/retry';

/**
 * All fields are optional, and `{}` is a valid outcome that does nothing.
 */
export interface PublishOutcome {
  /** Without a title, no dialog is shown. */
  title?: string;
  /**
   * Shown only together with a title.
   */
  message?: string;
  /**
   * `usePublish` falls back to "OK".
   */
  button?: string;
  /**
   * `back` only closes the form, so it needs `isDone` to have an effect. A route is opened after
   * the form has closed, or on top of it without `isDone`.
   */
  navigateTo?: RouteTarget | 'back';
  /** Whether the form can close, and its draft can be cleared. */
  isDone?: boolean;
  /**
   * Triggers the success haptics only. It is separate from `isDone`, as a pending payment finishes
   * the form without being a success yet.
   */
  isSuccess?: boolean;
}

/**
 * Leaves `isDone` out, so each outcome that spreads this decides for itself whether the form
 * closes.
 */
const viewListings = { button: 'View Listings', navigateTo: { name: 'SellerListings' } } as const;

const NOT_SUBMITTED = 'The listing could not be submitted for review.';

/**
 * `satisfies` checks the entries but keeps the exact keys, which `outcomes[state]` in
 * `toPublishOutcome` relies on. Entries without `isDone` keep the form and its draft for another
 * attempt.
 */
export const outcomes = {
  updated: {
    title: 'Updated!',
    message: 'Your listing has been updated.',
    button: 'Done',
    navigateTo: 'back',
    isDone: true,
    isSuccess: true,
  },
  updatedDraft: {
    title: 'Updated!',
    message: 'Your listing has been updated. To show it to buyers, publish it from My Listings.',
    ...viewListings,
    isDone: true,
    isSuccess: true,
  },
  auctionSubmitted: {
    title: 'Auction Scheduled!',
    message: 'Your auction goes live once our team has reviewed it. We’ll notify you when it does.',
    button: 'View Auctions',
    navigateTo: { name: 'SellerAuctions' },
    isDone: true,
    isSuccess: true,
  },
  auctionUnconfirmed: {
    title: 'Auction saved, not yet submitted',
    message:
      'Velostra could not confirm that this auction entered the review queue. Publish it from My Listings.',
    ...viewListings,
  },
  submitted: {
    title: 'Submitted for review',
    message: 'Your listing goes live once our team has reviewed it. We’ll notify you when it does.',
    ...viewListings,
    isDone: true,
    isSuccess: true,
  },
  unconfirmed: {
    title: 'Listing not submitted',
    message: 'The server could not confirm submission. Your draft is saved; open My Listings to try again.',
    ...viewListings,
  },
  earlierPaymentPending: {
    title: 'Payment confirmation pending',
    message:
      'Velostra cannot yet verify an earlier listing payment. Your draft is saved. Please do not pay again until it has been checked.',
    ...viewListings,
  },
  paymentPending: {
    title: 'Payment confirmation pending',
    message:
      'Your payment screen completed, but the listing has not yet been confirmed for review. Open My Listings to check its status. Do not pay again.',
    ...viewListings,
    // The server submits the listing itself once the payment is confirmed.
    isDone: true,
  },
  alreadyListed: {
    title: 'Nothing was changed',
    message: 'This listing has already been published. Make any changes in My Listings.',
    ...viewListings,
    isDone: true,
  },
  paymentCancelled: {
    title: 'Payment cancelled',
    message: 'Your listing was saved as a draft. Publish it from My Listings to complete payment.',
  },
} satisfies Record<string, PublishOutcome>;

/**
 * The last resort for errors that no earlier step turned into an outcome.
 */
export const publishFailedOutcome = (error: unknown): PublishOutcome => ({
  title: isNetworkError(error) ? 'Connection problem' : 'Failed',
  message: getErrorMessage(error, 'Could not publish listing.'),
});

/**
 * Repeating a refused request would not help, so the server's reason replaces the advice to try
 * again.
 */
const getRefusalMessage = (error: unknown, retryMessage: string) =>
  isRefusal(error) ? getErrorMessage(error) : retryMessage;

/**
 * The form stays open, because the button named in the message is on it.
 */
export const updatedWithoutDamageOutcome = (error: unknown): PublishOutcome => ({
  title: 'Updated — damage details not saved',
  message: `Your listing has been updated, but not its damage details. ${getRefusalMessage(error, 'Tap SAVE CHANGES to try again.')}`,
});

/**
 * The listing already exists at this point, so trying again updates it and does not create
 * another.
 */
export const damageNotSavedOutcome = (error: unknown): PublishOutcome => ({
  title: 'Draft saved - damage details need retry',
  message: `Nothing has been submitted yet. ${getRefusalMessage(error, 'Tap PUBLISH LISTING to try again.')}`,
});

/** Unless the server has refused the request, it may have submitted the listing. */
export const notSubmittedOutcome = (error: unknown): PublishOutcome =>
  isRefusal(error)
    ? {
        title: 'Could not publish',
        message: `${getErrorMessage(error, NOT_SUBMITTED)} You have not been charged. Your listing is saved as a draft in My Listings.`,
        ...viewListings,
      }
    : outcomes.unconfirmed;

/**
 * Says nothing about charges, unlike `notSubmittedOutcome`, because auctions are submitted without
 * going through `submitListing`.
 */
export const auctionNotSubmittedOutcome = (error: unknown): PublishOutcome =>
  isRefusal(error)
    ? {
        title: 'Auction saved, not yet submitted',
        message: `${getErrorMessage(error, 'The auction could not be submitted for review.')} Your draft is in My Listings.`,
        ...viewListings,
      }
    : outcomes.auctionUnconfirmed;

/**
 * One final full stop is removed because the template adds its own: "Start time has passed." would
 * otherwise end in two.
 */
export const auctionNotScheduledOutcome = (error: unknown): PublishOutcome => ({
  title: 'Listing created',
  message: `Your listing was saved but the auction could not be scheduled: ${getErrorMessage(error, 'Unknown error').replace(/\.$/, '')}. Tap PUBLISH LISTING to try again.`,
});

/**
 * Has neither `isDone` nor a destination, so the seller returns to the form and can try to pay
 * again.
 */
export const paymentFailedOutcome = (error: unknown): PublishOutcome => ({
  title: 'Payment Failed',
  message: getErrorMessage(error, 'Could not process payment.'),
});

/**
 * Closes the form even though submission was refused, as the paid listing is to be published from
 * My Listings.
 */
export const paidNotSubmittedOutcome = (error: unknown): PublishOutcome => ({
  title: 'Payment received — listing not submitted',
  message: `${getErrorMessage(error, NOT_SUBMITTED)} Your payment went through; publish it again from My Listings and you will not be charged twice.`,
  ...viewListings,
  isDone: true,
});
