/*
 * Creates accounts in three ways: by email, by an invitation to a dealership, and with Google as a
 * dealer. The mails are read from the dev server's outbox instead of a mailbox. The email routes
 * share `createAccount`, which stops at the unconfirmed address, and all three go through
 * `completeAccount` after the confirmation or the outside sign-in.
 */
import { ownedDealership } from '@/dev-server/dealerships/records';
import { sendInvite } from '@/dev-server/dealerships/staff';
import { accountIdOf } from '@/dev-server/testClient';
import { expect, test } from './test';
import { Visitor } from './visitor';

/**
 * Returns once the page asks to check the inbox, so a caller can then look for the confirmation
 * mail in the outbox. The address is still unconfirmed at that point.
 */
async function createAccount(newcomer: Visitor, name: string, email: string) {
  await newcomer.fill('FULL NAME', name);
  await newcomer.fill('EMAIL ADDRESS', email);
  await newcomer.fill('PASSWORD', 'four-wheels');
  await newcomer.fill('CONFIRM PASSWORD', 'four-wheels');
  await newcomer.press('I agree to the Terms and Privacy Policy.');
  await newcomer.press('CONTINUE');
  await newcomer.sees('Check your inbox');
}

/** Completes the onboarding after the first sign-in. */
async function completeAccount(newcomer: Visitor) {
  await newcomer.sees('Complete your account.');
  await newcomer.fill('PHONE NUMBER', '07700 900123');
  await newcomer.fill('TOWN / CITY', 'Ripon');
  await newcomer.fill('UK POSTCODE', 'HG4 1QT');
  await newcomer.press('CONTINUE');
  await newcomer.press(/^I have read and agree/);
  await newcomer.press('Accept Terms once');
  await newcomer.sees('Acceptance saved.');
  await newcomer.press('FINISH & GO');
}

test('a new buyer confirms the email address in another tab, and signs in', async ({ devServer, open }) => {
  const nora = await open({ firstTime: true });
  await nora.press('Sign In');
  await nora.press('Create an account');
  await createAccount(nora, 'Nora Field', 'nora@example.co.uk');
  // Pressed before the link is opened, to check that the claim alone does not let her in.
  await nora.press("I've verified — continue");
  await nora.sees('Email not verified yet');

  // A tab in the same context shares its local storage with the first one but has its own session
  // storage. The first tab learns of the confirmation, yet still signs in with the password.
  const tab = await nora.context.newPage();
  await tab.goto(devServer.outbox.latest('nora@example.co.uk')?.link?.url ?? '');
  await expect(tab.getByText('Complete your account.')).toBeVisible();
  await nora.sees('Your email is confirmed');
  await nora.press('Sign in');
  await nora.fill('EMAIL', 'nora@example.co.uk');
  await nora.fill('PASSWORD', 'four-wheels');
  await nora.press('SIGN IN');
  await completeAccount(nora);
  await nora.press('Skip tour');
  await nora.press('OK');
  await expect(nora.control('Home', 'tab')).toBeVisible();
});

test('an invited colleague without an account joins the dealership after confirming the email address', async ({
  devServer,
  open,
}) => {
  const email = 'ines@example.co.uk';
  // A function, not a value, since the answer changes: the first call finds the invitation, and
  // the call after `createAccount` finds the confirmation mail.
  const newestLink = () => devServer.outbox.latest(email)?.link?.url ?? '';
  const { state } = devServer;
  const dealership = ownedDealership(state, accountIdOf(devServer, 'dealer@velostra.test'));
  if (!dealership) throw new Error('There is no dealership to join.');
  sendInvite(state, dealership, { email, role: 'SALES_AGENT', returnTo: 'http://localhost/' });

  const { pathname, search } = new URL(newestLink());
  const guest = await open({ path: pathname + search });
  await guest.press('Create Free Account');
  await createAccount(guest, 'Ines Hart', email);
  // The confirmation opens in a second tab of the guest's context, and closing that context at the
  // end of the test closes both.
  const ines = new Visitor('ines', await guest.context.newPage(), guest.context);
  await ines.page.goto(newestLink());
  await completeAccount(ines);
  await ines.sees('You’ve joined Aireside Motor Company Ltd.');
});

test('a new dealer creates an account with Google and signs the partner agreement', async ({ open }) => {
  const omar = await open();
  await omar.press('Dashboard', 'tab');
  await omar.press('Create Free Account');
  await omar.press(/^Partner Account/);
  await omar.press('Continue with Google');
  await omar.fill('Full name', 'Omar Reid');
  await omar.fill('Email address', 'omar@example.co.uk');
  await omar.press('Continue');

  await completeAccount(omar);
  // The partner agreement follows the common onboarding. The buyer in the first test goes from
  // there straight to the offer of the tour.
  await omar.fill('Full legal business name', 'Reid Cars Ltd');
  await omar.fill('Company registration number', '09418263');
  await omar.press(/^I have read the full agreement/);
  await omar.press(/^I am authorised to bind this business/);
  await omar.press('ACCEPT & ELECTRONICALLY SIGN');
  await omar.press('Skip tour');
  await omar.press('OK');
  await omar.sees('DEALER COMMAND CENTRE');
});
