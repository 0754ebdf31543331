import { randomUUID } from 'node:crypto';
import type { Account } from '../accounts/records';
import { oneOf, text } from '../kit/fields';
import { asText, page } from '../kit/page';
import { found } from '../kit/refusals';
import { type Area, anyone, get, patch, post, redirect, signedIn } from '../kit/routes';
import { keeps } from '../kit/world';
import { returnAddress } from '../signIn/emailLinks';

/** Onboarding pages that were handed out and not finished yet. */
const onboardingsIn = keeps(() => new Map<string, { user: Account; returnUrl: string }>());

/** How sellers and partners are paid. */
export const payouts: Area = {
  routes: [
    get('/users/stripe-connect/status', signedIn, {}, ({ user }) => user.payouts),

    post(
      '/users/stripe-connect/onboard',
      signedIn,
      { returnUrl: text({ min: 1 }), refreshUrl: text({ min: 1 }) },
      ({ world, user, body }) => {
        returnAddress(body.refreshUrl);
        const id = randomUUID();
        onboardingsIn(world).set(id, { user, returnUrl: returnAddress(body.returnUrl) });
        user.payouts.accountId ||= `acct_${id.slice(0, 8)}`;
        return { url: `${world.origin}/checkout-pages/payout-account/${id}` };
      },
    ),

    get('/checkout-pages/payout-account/:id', anyone, {}, ({ world, params }) => {
      const { user } = found(onboardingsIn(world).get(params.id), 'This payout setup');
      return page(
        'Payout account',
        `<h1>Set up your payouts</h1>
<p class="soft">This page stands in for the payment provider's own. No money moves.</p>
<form class="card" method="post"><h2>${asText(`${user.firstName} ${user.lastName}`)}</h2>
<p>${asText(user.email)}</p><p class="soft">Identity and bank account will count as checked.</p>
<button name="outcome" value="finished">Finish setup</button>
<button class="quiet" name="outcome" value="later">Finish later</button></form>`,
      );
    }),

    post(
      '/checkout-pages/payout-account/:id',
      anyone,
      { outcome: oneOf(['finished', 'later']) },
      ({ world, params, body }) => {
        const { user, returnUrl } = found(onboardingsIn(world).get(params.id), 'This payout setup');
        onboardingsIn(world).delete(params.id);
        if (body.outcome === 'finished') {
          Object.assign(user.payouts, { payoutsEnabled: true, onboardingComplete: true });
          user.payoutPreference = 'STRIPE';
        }
        return redirect(returnUrl);
      },
    ),

    patch(
      '/users/me/bank-details',
      signedIn,
      {
        bankAccountName: text({ min: 2, max: 100 }),
        bankSortCode: text({
          matches: /^\d{2}[\s-]?\d{2}[\s-]?\d{2}$/,
          says: 'Enter the six digits of your sort code.',
        }),
        bankAccountNumber: text({
          matches: /^\d{8}$/,
          says: 'Enter the eight digits of your account number.',
        }),
        payoutPreference: oneOf(['BANK']),
      },
      ({ user, body }) => {
        Object.assign(user, body);
      },
    ),
  ],
};
