/*
 * Tests the sign-in service from outside, by running the real `supabase-js` client against a dev
 * server. Each simulated device is a client with storage of its own, and emails are read from the
 * server's outbox. The tests follow links and redirects by hand, and pass the tokens or codes they
 * find back to a client, as the app would. All tests share one server, which is reset after each
 * of them.
 */
import { createClient, type SupabaseClientOptions } from '@supabase/supabase-js';
import { samplePassword as password } from '../accounts/sample';
import { type DevServer, startDevServer } from '../devServer';

let devServer: DevServer;
beforeAll(async () => {
  devServer = await startDevServer();
});
afterEach(() => {
  // One test fixes `Date.now`. Without this, the tests after it would run with a clock that stands
  // still.
  jest.restoreAllMocks();
  devServer.reset();
});
afterAll(() => devServer.close());

/**
 * Numbers the devices, so that no two clients share a storage key.
 */
let clients = 0;
/**
 * Tokens are kept in a map per device, so signing in or out on one doesn't touch the others.
 * Automatic refreshing is off because the tests decide when tokens change. `auth` can override
 * each of these options, such as the flow type.
 */
function createDevice(auth: SupabaseClientOptions<'public'>['auth'] = {}) {
  const items = new Map<string, string>();
  clients += 1;
  return createClient(`${devServer.origin}/hosted`, 'public-key', {
    auth: {
      storageKey: `device-${clients}`,
      autoRefreshToken: false,
      storage: {
        getItem: (key) => items.get(key) ?? null,
        setItem: (key, value) => void items.set(key, value),
        removeItem: (key) => void items.delete(key),
      },
      ...auth,
    },
  });
}

/** Returns where the link redirects to, without following the redirect. */
async function followLink(link: string) {
  const response = await fetch(link, { redirect: 'manual' });
  const location = response.headers.get('location') ?? '';
  // Tokens and errors arrive in the fragment. A URL without one, as in the PKCE flow, gives an
  // empty `tokens` object.
  const [url = '', fragment] = location.split('#');
  return { status: response.status, url, tokens: Object.fromEntries(new URLSearchParams(fragment)) };
}

const linkTo = (email: string) => devServer.outbox.latest(email)?.link?.url ?? '';

test('new users can sign in after opening the link in their email', async () => {
  const { auth } = createDevice();
  const email = 'ella.dawson@example.test';
  const signUp = await auth.signUp({
    email,
    password: 'hedgerow',
    options: { emailRedirectTo: 'velostra://auth/callback', data: { first_name: 'Ella', role: 'DEALER' } },
  });
  expect(signUp.data).toMatchObject({
    session: null,
    user: { email, user_metadata: { first_name: 'Ella' } },
  });
  // The password is right here, so the error is about the address and not the credentials.
  const early = await auth.signInWithPassword({ email, password: 'hedgerow' });
  expect(early.error?.message).toBe('Email not confirmed');

  const link = linkTo(email);
  const { url, tokens } = await followLink(link);
  expect(url).toBe('velostra://auth/callback');
  expect(tokens.type).toBe('signup');
  const { data } = await auth.setSession(tokens as never);
  expect(data.user?.email_confirmed_at).toBeTruthy();

  // The first visit has used up the token. The link still redirects to the app, but with an error
  // in place of the tokens.
  const again = await followLink(link);
  expect(again.tokens).toMatchObject({ error: 'access_denied', error_code: 'otp_expired' });
});

test('signing in with Google removes the password of an unconfirmed sign-up with the same email address', async () => {
  const credentials = { email: 'ella.dawson@example.test', password: 'the stranger' };
  await createDevice().auth.signUp(credentials);
  // Goes straight to the callback, as if this address had been chosen on the Google page.
  const query = `email=${credentials.email}&redirect_to=${encodeURIComponent('velostra://auth/callback')}`;
  const { tokens } = await followLink(`${devServer.origin}/hosted/auth/v1/callback?${query}`);
  expect(tokens.access_token).toBeTruthy();
  // The message proves that the password is gone: with the old password still in place, the
  // confirmed login would have been let in.
  const { error } = await createDevice().auth.signInWithPassword(credentials);
  expect(error?.message).toBe('Invalid login credentials');
});

test('a sign-up with the email address of an existing account changes nothing, and sends no email', async () => {
  const { auth } = createDevice();
  const { data, error } = await auth.signUp({ email: 'buyer@velostra.test', password: 'another-one' });
  expect(error).toBeNull();
  // An empty `identities` list is the only hint that the address is taken. The reply otherwise
  // looks like that of a new, unconfirmed user.
  expect(data.user).toMatchObject({ identities: [], last_sign_in_at: null });
  expect(data.user).not.toHaveProperty('email_confirmed_at');
  expect(devServer.outbox.mails).toEqual([]);
  // Signing in with the original password shows that the sign-up didn't replace it.
  expect((await auth.signInWithPassword({ email: 'buyer@velostra.test', password })).error).toBeNull();
});

test('refreshing a session replaces its tokens, and late use of an old refresh token ends the session', async () => {
  const { auth } = createDevice();
  const { data } = await auth.signInWithPassword({ email: 'buyer@velostra.test', password });
  const first = data.session?.refresh_token ?? '';
  const refreshed = await auth.refreshSession();
  expect(refreshed.data.session?.refresh_token).not.toBe(first);

  const now = Date.now();
  // Moves the clock 60 seconds on, well past the 10 seconds in which a refresh token may be
  // repeated.
  jest.spyOn(Date, 'now').mockReturnValue(now + 60_000);
  const stolen = await createDevice().auth.refreshSession({ refresh_token: first });
  expect(stolen.error?.code).toBe('refresh_token_already_used');
  // The first device never misused its token, but it loses its session too, because both tokens
  // belong to the same one.
  expect((await auth.refreshSession()).error?.code).toBe('refresh_token_not_found');
});

test('a password reset link lets the user choose a new password, which ends the other sessions', async () => {
  const email = 'seller@velostra.test';
  const elsewhere = createDevice().auth;
  await elsewhere.signInWithPassword({ email, password });

  const { auth } = createDevice();
  await auth.resetPasswordForEmail(email, { redirectTo: 'velostra://reset-password' });
  const { url, tokens } = await followLink(linkTo(email));
  expect([url, tokens.type]).toEqual(['velostra://reset-password', 'recovery']);
  await auth.setSession(tokens as never);
  // The refused passwords come before the accepted one, so this also shows that a refusal leaves
  // the session usable.
  expect((await auth.updateUser({ password })).error?.code).toBe('same_password');
  expect((await auth.updateUser({ password: 'short' })).error?.message).toMatch(/at least 6 characters/);
  expect((await auth.updateUser({ password: 'a new beginning' })).error).toBeNull();

  // The access token of the other device hasn't expired; it fails because its session was ended.
  expect((await elsewhere.getUser()).error).toBeTruthy();
  expect((await elsewhere.signInWithPassword({ email, password })).error?.message).toBe(
    'Invalid login credentials',
  );
});

test('the Google page lists the existing users, and redirects to the app with a session', async () => {
  const { auth } = createDevice();
  const redirectTo = 'velostra://auth/callback?role=DEALER';
  const { data } = await auth.signInWithOAuth({ provider: 'google', options: { redirectTo } });
  const page = await (await fetch(data.url ?? '')).text();
  // The link is cut out of the raw HTML, where `&` is written as `&amp;`, so it has to be
  // unescaped as a browser would do.
  const choice = page.match(/href="(callback[^"]+dealer%40velostra.test)"/)?.[1]?.replaceAll('&amp;', '&');
  const { url, tokens } = await followLink(new URL(choice ?? '', data.url ?? '').href);
  // The query of the redirect URL, here the role, must come through unchanged.
  expect(url).toBe(redirectTo);
  expect((await auth.setSession(tokens as never)).data.user?.email).toBe('dealer@velostra.test');
});

test('only the device that started the sign-in can exchange its code', async () => {
  const { auth } = createDevice({ flowType: 'pkce' });
  const { data } = await auth.signInWithOAuth({
    provider: 'apple',
    options: { redirectTo: 'velostra://auth' },
  });
  // Turns the URL of the page into the URL that choosing a user would open. The PKCE challenge
  // stays in the query.
  const choice = `${data.url?.replace('/authorize?', '/callback?')}&email=buyer%40velostra.test`;
  // Gets a new code on each call. The failed exchange below uses up its code, so the second device
  // needs another one.
  const code = async () => new URL((await followLink(choice)).url).searchParams.get('code') ?? '';
  expect((await createDevice().auth.exchangeCodeForSession(await code())).error?.code).toBe(
    'bad_code_verifier',
  );
  const exchanged = await auth.exchangeCodeForSession(await code());
  expect(exchanged.data.user?.email).toBe('buyer@velostra.test');
});

test('rejects redirects to other websites', async () => {
  // The host merely begins with `velostra.test`, which must not be enough to be accepted.
  const target = encodeURIComponent('https://velostra.test.evil.example/');
  // `verify` has no token here, yet the status is 400 and not a redirect with an error, because
  // the redirect URL is checked first.
  for (const path of ['authorize?provider=google&', 'callback?email=buyer%40velostra.test&', 'verify?']) {
    const { status } = await followLink(`${devServer.origin}/hosted/auth/v1/${path}redirect_to=${target}`);
    expect(status).toBe(400);
  }
});

test.each([
  ['local', true],
  ['global', false],
] as const)('signing out (%s) leaves other devices signed in: %s', async (scope, stays) => {
  const [here, there] = [createDevice().auth, createDevice().auth];
  const credentials = { email: 'buyer@velostra.test', password };
  const session = (await here.signInWithPassword(credentials)).data.session;
  await there.signInWithPassword(credentials);
  await here.signOut({ scope });
  // The token is passed explicitly because signing out has removed it from the device's storage.
  // This way the server has to refuse it.
  expect((await here.getUser(session?.access_token)).error).toBeTruthy();
  expect((await there.getUser()).error === null).toBe(stays);
});
