/*
 * Simulates the setup of a payout account and stores bank details. Onboarding saves the account
 * object and a return address under a random id, and answers with the address of a setup page.
 * Posting the form there removes that entry, records the outcome on the account and sends the
 * browser back. Finishing the setup and saving bank details both set `payoutPreference`, so
 * whichever happened last decides it.
 */
import { randomUUID } from 'node:crypto';
import type { Account } from '../accounts/records';
import { escapeHtml, htmlPage } from '../kit/htmlPage';
import { requireFound } from '../kit/httpError';
import { anyone, get, patch, post, type Router, redirect, requireUser } from '../kit/routes';
import { defineStore } from '../kit/serverState';
import { oneOf, text } from '../kit/validation';
import { requireAllowedRedirect } from '../signIn/emailLinks';

/**
 * Keyed by the id in the setup page's URL. The page has no sign-in, so this entry is what links it
 * to an account.
 */
const onboardingsIn = defineStore(() => new Map<string, { user: Account; returnUrl: string }>());

export const payouts: Router = {
  routes: [
    get('/users/stripe-connect/status', requireUser, {}, ({ user }) => user.payouts),

    post(
      '/users/stripe-connect/onboard',
      requireUser,
      { returnUrl: text({ min: 1 }), refreshUrl: text({ min: 1 }) },
      ({ state, user, body }) => {
        requireAllowedRedirect(body.refreshUrl);
        const id = randomUUID();
        // The return address is checked before it is stored, because the later POST redirects to
        // it as it stands.
        onboardingsIn(state).set(id, { user, returnUrl: requireAllowedRedirect(body.returnUrl) });
        // An account id from an earlier setup is kept. A new one takes the first eight characters
        // of the UUID: `3f2b8c1d-…` gives `acct_3f2b8c1d`. It is set even if the user then chooses
        // to finish later.
        user.payouts.accountId ||= `acct_${id.slice(0, 8)}`;
        return { url: `${state.origin}/checkout-pages/payout-account/${id}` };
      },
    ),

    get('/checkout-pages/payout-account/:id', anyone, {}, ({ state, params }) => {
      const { user } = requireFound(onboardingsIn(state).get(params.id), 'This payout setup');
      return htmlPage(
        'Payout account',
        `<h1>Set up your payouts</h1>
<p class="soft">This page stands in for the payment provider's own. No money moves.</p>
<form class="card" method="post"><h2>${escapeHtml(`${user.firstName} ${user.lastName}`)}</h2>
<p>${escapeHtml(user.email)}</p><p class="soft">Identity and bank account will count as checked.</p>
<button name="outcome" value="finished">Finish setup</button>
<button class="quiet" name="outcome" value="later">Finish later</button></form>`,
      );
    }),

    post(
      '/checkout-pages/payout-account/:id',
      anyone,
      { outcome: oneOf(['finished', 'later']) },
      ({ state, params, body }) => {
        const { user, returnUrl } = requireFound(onboardingsIn(state).get(params.id), 'This payout setup');
        // Removed for both outcomes, so the page works once. After "Finish later", the user has to
        // start again through the onboard route, which makes a new id.
        onboardingsIn(state).delete(params.id);
        if (body.outcome === 'finished') {
          Object.assign(user.payouts, { payoutsEnabled: true, onboardingComplete: true });
          user.payoutPreference = 'STRIPE';
        }
        return redirect(returnUrl);
      },
    ),

    patch(
      '/users/me/bank-details',
      requireUser,
      {
        bankAccountName: text({ min: 2, max: 100 }),
        bankSortCode: text({
          pattern: /^\d{2}[\s-]?\d{2}[\s-]?\d{2}$/,
          message: 'Enter the six digits of your sort code.',
        }),
        bankAccountNumber: text({
          pattern: /^\d{8}$/,
          message: 'Enter the eight digits of your account number.',
        }),
        payoutPreference: oneOf(['BANK']),
      },
      ({ user, body }) => {
        // The body's keys match the account's field names. `payoutPreference` can only be BANK
        // here, so this also undoes the STRIPE that a finished setup has set.
        Object.assign(user, body);
      },
    ),
  ],
};
