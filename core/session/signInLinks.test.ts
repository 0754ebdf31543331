/*
 * Tests sign-in links all the way from the email to the auth store. Helpers trigger an email on a
 * local dev server, open its link and return the app URL it redirects to, which the tests pass to
 * `handleSignInLink`. They then check the store and the mocked dialogs. The server is shared by
 * all tests, so accounts and changed passwords carry over, and a test that sets faults has to
 * clear them itself.
 */
import { waitFor } from '@testing-library/react-native';
import type { DevServer } from '@/dev-server/devServer';
import { alert, confirm } from '@/platform/dialog';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import { supabase } from './authClient';
import { useAuthStore } from './authStore';
import { clearLinkRequest, markLinkRequested } from './linkRequest';
import { registerSessionStore } from './sessionCleanup';
import * as links from './signInLinks';

// Replaces both dialogs with mocks, so that the tests can answer questions and read what was
// shown.
jest.mock('@/platform/dialog');

let devServer: DevServer;

/**
 * Used for the buyer, seller and dealer accounts, which the tests log in to without signing them
 * up.
 */
const password = 'velostra';
const store = () => useAuthStore.getState();
const wait = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));

beforeAll(async () => {
  devServer = await startTestDevServer();
});

beforeEach(() => {
  jest.spyOn(console, 'warn').mockImplementation();
  jest.mocked(alert).mockReset();
  // The user agrees to every question by default. A test that needs a refusal queues one `false`,
  // which applies to the next question only.
  jest.mocked(confirm).mockReset().mockResolvedValue(true);
});

afterEach(async () => {
  // The request is stored on the device, so without this the next test's links could count as
  // requested.
  await clearLinkRequest();
  await store().logout();
});
afterAll(() => devServer.close());

/** Returns the URL to which the link in the latest email redirects. */
async function followEmailLink(email: string): Promise<string> {
  const latestEmail = devServer.outbox.latest(email);
  // With `manual`, `fetch` stops at the redirect, so the app URL can be read from the `location`
  // header instead of being opened.
  const response = await fetch(latestEmail?.link?.url ?? '', { redirect: 'manual' });
  return response.headers.get('location') ?? '';
}

async function createResetLink(name: string): Promise<string> {
  const email = `${name}@velostra.test`;
  // The reset email is requested directly from the auth client, which doesn't mark the request.
  // Tests of links that weren't requested clear the mark afterwards.
  await markLinkRequested();
  await supabase.auth.resetPasswordForEmail(email, { redirectTo: 'velostra://reset-password' });
  return followEmailLink(email);
}

async function createConfirmationLink(email: string): Promise<string> {
  await store().signup(email, 'long-enough-1', 'Jo Ward');
  return followEmailLink(email);
}

// Scheme and path decide, not the parameters: a reset link counts without any, while a car page
// with a `code` doesn't. One slash at the end is accepted, a further path segment isn't.
test.each([
  ['velostra://auth/callback#access_token=a', true],
  ['velostra://auth/callback/?code=1', true],
  ['velostra://reset-password', true],
  ['velostra://buy-cars/bmw-i3?code=1', false],
  ['velostra://auth/callback/more#access_token=a', false],
  ['https://velostra.test/auth/callback#access_token=a', false],
  ['', false],
])('%s is a sign-in link: %s', (url, expected) => {
  expect(links.isSignInLink(url)).toBe(expected);
});

test('shows the error of a requested link each time it is opened', async () => {
  // The description must be decoded exactly once: `+` becomes a space and `%2525` becomes `%25`.
  // Decoding it twice would leave a single `%`. The error is in the query and its description in
  // the fragment, so both parts have to be read.
  const url = 'velostra://auth/callback?error=denied#error_description=Link+is+100%2525+expired';
  await markLinkRequested();
  await links.handleSignInLink(url);
  // The same URL again: a link that reports an error must not be dropped as a repeat.
  await links.handleSignInLink(url);
  const notice = { title: 'Sign-in link problem', message: 'Link is 100%25 expired' };
  expect(jest.mocked(alert).mock.calls).toEqual([[notice], [notice]]);
});

test('hides the error message of a link that wasn’t requested', async () => {
  // Anyone can write the description of such a link, so its text must not appear in the notice.
  await links.handleSignInLink('velostra://auth/callback?error=x&error_description=Call+0900+123');
  // An error without a description is also reported.
  await links.handleSignInLink('velostra://auth/callback#error=access_denied&error_description=');
  const notice = { title: 'Sign-in link problem', message: 'This link doesn’t work any more.' };
  expect(jest.mocked(alert).mock.calls).toEqual([[notice], [notice]]);
});

test('asks a guest before signing in with a link that wasn’t requested', async () => {
  const url = await createConfirmationLink('leila@velostra.test');
  // Signing up marks a link as requested, so the mark is removed to make this one unexpected.
  await clearLinkRequest();
  jest.mocked(confirm).mockResolvedValueOnce(false);
  await links.handleSignInLink(url);
  expect(store().isAuthenticated).toBe(false);
  expect(jest.mocked(confirm).mock.lastCall?.[0].title).toBe('Sign in as leila@velostra.test?');
  // The refusal must not use up the link: opened again and accepted, the same URL signs in.
  await links.handleSignInLink(url);
  expect(store().user?.email).toBe('leila@velostra.test');
});

test('asks before a reset link that wasn’t requested closes the open page', async () => {
  await store().login('seller@velostra.test', password);
  const url = await createResetLink('seller');
  await clearLinkRequest();
  jest.mocked(confirm).mockResolvedValueOnce(false);
  await links.handleSignInLink(url);
  // After the refusal the seller is still signed in, and the reset form hasn't replaced the page.
  expect(store()).toMatchObject({ isAuthenticated: true, isRecovering: false });
});

test('checks a link with 100,000 slashes quickly', () => {
  const started = performance.now();
  // The last letter makes the match fail only after all the slashes. A pattern that tries again
  // from each slash would need billions of steps here.
  expect(links.isSignInLink(`velostra://auth${'/'.repeat(100_000)}a`)).toBe(false);
  expect(performance.now() - started).toBeLessThan(1000);
});

test('signs in with a confirmation link, even right after a sign-out, but only once', async () => {
  const url = await createConfirmationLink('jo@velostra.test');
  await store().login('seller@velostra.test', password);
  // Both start together, so the link is handled while the sign-out is running. Its protection
  // against late events must not block a link that the user has opened.
  await Promise.all([store().logout(), links.handleSignInLink(url)]);
  expect(store()).toMatchObject({ isAuthenticated: true, accountRole: 'buyer', user: { firstName: 'Jo' } });
  expect(confirm).not.toHaveBeenCalled();

  await store().logout();
  // This time the link has already been used, so it must not bring Jo back after the sign-out.
  await links.handleSignInLink(url);
  expect(store().isAuthenticated).toBe(false);
});

test('accepts a link again after a connection error', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  const url = await createConfirmationLink('offline@velostra.test');
  // The connection fails before the link has done its work, so it must not be remembered as
  // handled.
  devServer.faults.set({ offline: true });
  await links.handleSignInLink(url);
  expect(alert).toHaveBeenCalledWith({
    title: 'Could not complete sign-in',
    message: expect.stringContaining('Check your connection'),
  });
  // Without an argument, `set` removes the faults.
  devServer.faults.set();
  await links.handleSignInLink(url);
  expect(store().user?.email).toBe('offline@velostra.test');
});

describe('a slow sign-in link', () => {
  const getAlertTitles = () => jest.mocked(alert).mock.calls.map(([{ title }]) => title);

  // Shows the notice after 20 milliseconds instead of 15 seconds.
  beforeEach(() => {
    // Keeps the real function, because the mock would otherwise call itself without end. Only a
    // delay of exactly 15 seconds is shortened, so other timeouts keep their length.
    const { setTimeout } = globalThis;
    jest
      .spyOn(globalThis, 'setTimeout')
      .mockImplementation((action, delay) => setTimeout(action, delay === 15_000 ? 20 : delay));
  });
  // The spy is global, so later tests would get the shortened delay too.
  afterEach(() => jest.mocked(globalThis.setTimeout).mockRestore());

  test('still signs in after the notice', async () => {
    const url = await createConfirmationLink('slow@velostra.test');
    // Replies take 60 milliseconds and the notice comes after 20, so it appears while the sign-in
    // is still waiting.
    devServer.faults.set({ delayMs: 60 });
    await links.handleSignInLink(url);
    devServer.faults.set();
    // A single title shows that the late success causes no further alert.
    expect(getAlertTitles()).toEqual(['Still signing you in']);
    expect(store().user?.email).toBe('slow@velostra.test');
  });

  test('shows an error after the notice if the sign-in fails', async () => {
    devServer.faults.set({ delayMs: 60 });
    await links.handleSignInLink('velostra://auth/callback?code=made-up-3');
    devServer.faults.set();
    expect(getAlertTitles()).toEqual(['Still signing you in', 'Could not complete sign-in']);
  });
});

test('creates a dealer account if the link contains that role', async () => {
  const url = await createConfirmationLink('trader@velostra.test');
  // Puts the role in the query, before the fragment: `callback#…` becomes
  // `callback?role=DEALER#…`. The sign-up itself named no role.
  await links.handleSignInLink(url.replace('#', '?role=DEALER#'));
  expect(store().accountRole).toBe('dealer');
});

test('keeps the current user if a link contains no valid session', async () => {
  await store().login('buyer@velostra.test', password);
  await links.handleSignInLink('velostra://auth/callback?role=DEALER');
  await links.handleSignInLink('velostra://auth/callback?role=DEALER&code=made-up');
  // The two links cause one alert between them.
  expect(jest.mocked(alert)).toHaveBeenCalledTimes(1);
  await links.handleSignInLink('velostra://reset-password?code=made-up');
  // Neither the role in the links nor the failed reset link may change the buyer's account or
  // session.
  expect(store()).toMatchObject({ isAuthenticated: true, isRecovering: false, accountRole: 'buyer' });
});

test('asks before a link replaces the signed-in account', async () => {
  const url = await createConfirmationLink('stranger@velostra.test');
  await store().login('buyer@velostra.test', password);
  jest.mocked(confirm).mockResolvedValueOnce(false);
  await links.handleSignInLink(url);
  expect(store().user?.email).toBe('buyer@velostra.test');

  // Registered after the refused attempt, so it records only what the accepted link clears.
  const clearStore = jest.fn();
  registerSessionStore(clearStore);
  await links.handleSignInLink(url);
  // `true` means that the previous user's data is cleared as at a sign-out, not kept for a
  // possible return.
  expect(clearStore.mock.calls).toEqual([[true]]);
  expect(store().user?.email).toBe('stranger@velostra.test');
  expect(confirm).toHaveBeenCalledTimes(2);
});

describe('a reset link', () => {
  test('opens the reset form, which stays after a token renewal and a restart', async () => {
    // Without this subscription the token renewal below wouldn't reach the store, and the test
    // would prove nothing about it.
    const stop = store().subscribeToAuthChanges();
    await store().login('seller@velostra.test', password);
    await links.handleSignInLink(await createResetLink('seller'));
    expect(confirm).not.toHaveBeenCalled();
    await supabase.auth.refreshSession();
    // The store handles auth events asynchronously, so a wrong sign-in might only show after a
    // moment.
    await wait(50);
    const recovering = { isRecovering: true, isAuthenticated: false, user: null };
    expect(store()).toMatchObject(recovering);

    // Stands for a restart: the store loses its state, while the session and the recovery flag
    // stay on the device. `initializeAuth` has to find the recovery there.
    useAuthStore.setState(useAuthStore.getInitialState());
    await store().initializeAuth();
    expect(store()).toMatchObject({ ...recovering, authInitialized: true });

    // The server keeps this password, so the tests after this one log in with other accounts.
    const { error } = await supabase.auth.updateUser({ password: 'a-new-password' });
    expect(error).toBeNull();
    await store().logout();
    await store().login('seller@velostra.test', 'a-new-password');
    expect(store()).toMatchObject({ isRecovering: false, isAuthenticated: true });
    stop();
  });

  test('isn’t superseded by the restore at startup', async () => {
    const url = await createResetLink('dealer');
    await store().login('dealer@velostra.test', password);
    useAuthStore.setState(useAuthStore.getInitialState());
    devServer.faults.set({ delayMs: 60 });
    const starting = store().initializeAuth();
    // With replies delayed by 60 milliseconds, the restore is still under way after 30, which is
    // when the link arrives.
    await wait(30);
    await Promise.all([starting, links.handleSignInLink(url)]);
    devServer.faults.set();
    // The link decides the state, but the startup must still finish, as `authInitialized` shows.
    expect(store()).toMatchObject({ isRecovering: true, isAuthenticated: false, authInitialized: true });
  });

  test('keeps its form open if the server rejects the earlier session meanwhile', async () => {
    const url = await createResetLink('buyer');
    await store().login('buyer@velostra.test', password);
    // Long enough for the forced logout to arrive while the link is still being handled.
    devServer.faults.set({ delayMs: 200 });
    const opening = links.handleSignInLink(url);
    // Waits for the form to open, not for the whole link, so that the two really overlap.
    await waitFor(() => expect(store().isRecovering).toBe(true));
    await Promise.all([store().forceLogout(), opening]);
    devServer.faults.set();
    expect(store()).toMatchObject({ isRecovering: true, isAuthenticated: false });
  });

  test('that fails keeps the form of an earlier one open', async () => {
    await links.handleSignInLink(await createResetLink('buyer'));
    // The failed link must leave the recovery that is already open untouched.
    await links.handleSignInLink('velostra://reset-password?code=made-up-2');
    expect(store()).toMatchObject({ isRecovering: true, isAuthenticated: false });
  });

  test('is forgotten after another sign-in', async () => {
    await links.handleSignInLink(await createResetLink('buyer'));
    useAuthStore.setState(useAuthStore.getInitialState());
    // This sign-in has to clear the stored recovery flag. Otherwise, the restore below would open
    // the reset form for the dealer.
    await store().login('dealer@velostra.test', password);
    useAuthStore.setState(useAuthStore.getInitialState());
    await store().initializeAuth();
    expect(store()).toMatchObject({ isRecovering: false, isAuthenticated: true });
  });

  test('leaves the user signed out if no new password is set', async () => {
    await links.handleSignInLink(await createResetLink('buyer'));
    await store().endRecovery();
    expect(store()).toMatchObject({ isRecovering: false, isAuthenticated: false });
    // The reset link created a real session, so closing the form isn't enough: a session left on
    // the device could sign the user in at the next start.
    expect((await supabase.auth.getSession()).data.session).toBeNull();
  });
});
