import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Alert, AppState } from 'react-native';
import { getAccessToken } from '@/core/session/authClient';
import { useAuthStore } from '@/core/session/authStore';
import { handleSignInLink } from '@/core/session/signInLinks';
import { accountByEmail } from '@/dev-server/accounts/records';
import { partnerAgreement } from '@/dev-server/content/agreements';
import { dealershipsIn, newDealership } from '@/dev-server/dealerships/records';
import { type Login, loginByEmail } from '@/dev-server/signIn/records';
import { openProviderSignInPage } from '@/platform/openUrl';
import {
  button,
  field,
  getCurrentRouteName,
  press,
  pressEnter,
  pressLink,
  setUpApp,
  type,
} from '@/scripts/jest/openApp';
import { toSignature } from './agreement/signatureRules';

jest.mock('@/platform/openUrl');

const app = setUpApp();

describe('OnboardingScreen', () => {
  const hasSeenIntro = () => useAuthStore.getState().hasSeenIntro;

  test('the last slide leads to Home', async () => {
    await app.open();
    press('GET STARTED');
    press('NEXT');
    expect(hasSeenIntro()).toBe(false);
    press('START BROWSING');
    await waitFor(() => expect(getCurrentRouteName()).toBe('Home'));
  });

  test('changes the button’s label after a swipe has ended', async () => {
    await app.open();
    const pager = screen.getByLabelText('Introduction');
    const size = { width: 750, height: 1334 };
    const scrollEventAt = (x: number) => ({
      nativeEvent: { contentOffset: { x, y: 0 }, contentSize: size, layoutMeasurement: size },
    });
    fireEvent(pager, 'scrollBeginDrag', scrollEventAt(0));
    fireEvent.scroll(pager, scrollEventAt(750));
    await act(() => new Promise((resolve) => setTimeout(resolve, 200)));
    screen.getByText('GET STARTED');
    fireEvent(pager, 'scrollEndDrag', scrollEventAt(750));
    await screen.findByText('NEXT');
  });

  test.each([
    ['SKIP', () => press('Skip the introduction'), 'Home'],
    ['Sign In', () => pressLink('Sign In'), 'Login'],
  ])('%s ends the intro', async (_, endIntro, route) => {
    await app.open();
    endIntro();
    await waitFor(() => expect(getCurrentRouteName()).toBe(route));
    expect(hasSeenIntro()).toBe(true);
  });
});

describe('LoginScreen', () => {
  test('trims the email address, and keeps it after a wrong password', async () => {
    await app.open('Login');
    expect(button('SIGN IN')).toBeDisabled();
    type('EMAIL', ' buyer@velostra.test ');
    type('PASSWORD', 'velostra ');
    press('SIGN IN');
    await screen.findByText('Invalid login credentials');
    expect(field('EMAIL').props.value).toBe(' buyer@velostra.test ');

    type('PASSWORD', 'velostra');
    pressEnter('PASSWORD');
    await waitFor(() => expect(getCurrentRouteName()).toBe('Home'));
    expect(useAuthStore.getState().user?.email).toBe('buyer@velostra.test');
  });

  test('sends one request at a time, and allows another after a connection error', async () => {
    await app.open('Login');
    const login = jest.spyOn(useAuthStore.getState(), 'login');
    type('EMAIL', 'buyer@velostra.test');
    type('PASSWORD', 'velostra');
    app.devServer.faults.set({ offline: true });
    jest.spyOn(console, 'error').mockImplementation();
    pressEnter('PASSWORD');
    pressEnter('PASSWORD');
    press('SIGN IN');
    expect(login).toHaveBeenCalledTimes(1);
    await screen.findByText(/Can’t reach Velostra/);
    expect(button('SIGN IN')).toBeEnabled();
  });

  test('opens the confirmation screen for an unconfirmed email address', async () => {
    await app.open('Login');
    type('EMAIL', 'unconfirmed@velostra.test');
    type('PASSWORD', 'velostra');
    press('SIGN IN');
    await waitFor(() => expect(getCurrentRouteName()).toBe('VerifyEmail'));
    screen.getByText(/unconfirmed@velostra.test/);
  });

  test('continuing as a guest discards the pending redirect', async () => {
    await app.open('Login');
    act(() => useAuthStore.getState().setPostLoginRedirect({ name: 'Settings' }));
    pressLink('Continue browsing without an account');
    await waitFor(() => expect(getCurrentRouteName()).toBe('Home'));
    expect(useAuthStore.getState().postLoginRedirect).toBeNull();
  });

  test('signs in with the code from Google’s link, and shows an error if a provider’s page can’t open', async () => {
    await app.open('Login');
    const openPageMock = jest.mocked(openProviderSignInPage).mockRejectedValueOnce(new Error(''));
    press('Continue with Apple');
    await screen.findByText('Unable to start Apple sign-in.');
    press('Continue with Google');
    await waitFor(() => expect(openPageMock).toHaveBeenCalledTimes(2));
    const { pathname, searchParams } = new URL(openPageMock.mock.lastCall?.[0] ?? '');
    expect(pathname).toBe('/hosted/auth/v1/authorize');
    expect(searchParams.get('provider')).toBe('google');
    expect(searchParams.get('redirect_to')).toBe('velostra://auth/callback');
    expect(screen.queryByText('Unable to start Apple sign-in.')).toBeNull();

    const signInUrl = openPageMock.mock.lastCall?.[0].replace('/authorize?', '/callback?');
    const response = await fetch(`${signInUrl}&email=buyer%40velostra.test`, { redirect: 'manual' });
    const link = response.headers.get('location') ?? '';
    expect(link).toMatch(/^velostra:\/\/auth\/callback\?code=[\w-]+$/);
    await act(() => handleSignInLink(link));
    expect(useAuthStore.getState().user?.email).toBe('buyer@velostra.test');
  });
});

describe('SignupScreen', () => {
  const choose = (name: RegExp) => fireEvent.press(screen.getByRole('radio', { name }));
  const agree = () => fireEvent.press(screen.getByRole('checkbox'));

  function fillForm(email: string) {
    type('FULL NAME', '  Nora  Jane Field ');
    type('EMAIL ADDRESS', `${email} `);
    type('PASSWORD', 'eight888');
    type('CONFIRM PASSWORD', 'eight888');
    agree();
  }

  test('an invalid form shows the error and sends nothing', async () => {
    await app.open('Signup');
    fillForm('nora@example.co.uk');
    expect(button('CONTINUE')).toBeEnabled();
    type('CONFIRM PASSWORD', 'eight889');
    screen.getByText('Passwords do not match');
    expect(button('CONTINUE')).toBeDisabled();
    pressEnter('CONFIRM PASSWORD');
    await act(async () => {});
    expect(app.devServer.outbox.latest('nora@example.co.uk')).toBeUndefined();
  });

  test('keeps the form while the terms are open', async () => {
    await app.open('Signup');
    fillForm('nora@example.co.uk');
    pressLink('Terms');
    expect(getCurrentRouteName()).toBe('Terms');
    await act(async () => app.goBack());
    expect(field('FULL NAME').props.value).toBe('  Nora  Jane Field ');
    expect(screen.getByRole('checkbox')).toBeChecked();
  });

  test('shows why an email address was rejected, and opens the confirmation screen after sign-up', async () => {
    await app.open('Signup');
    choose(/^Partner Account/);
    screen.getByText(/^Complete business\/KYC verification/);
    fillForm('nora@example');
    press('CONTINUE');
    await screen.findByText(/^Unable to validate email address/);

    type('EMAIL ADDRESS', 'nora@example.co.uk');
    pressEnter('CONFIRM PASSWORD');
    pressEnter('CONFIRM PASSWORD');
    await waitFor(() => expect(getCurrentRouteName()).toBe('VerifyEmail'));
    expect(useAuthStore.getState()).toMatchObject({
      accountRole: 'dealer',
      user: { email: 'nora@example.co.uk', firstName: 'Nora', lastName: 'Jane Field' },
    });

    app.devServer.faults.set({ failPaths: '/auth/send-verification' });
    press('Resend verification email');
    await waitFor(() => expect(button('Resend verification email')).toBeEnabled());
    app.devServer.faults.set();
    const before = app.devServer.outbox.mails.length;
    press('Resend verification email');
    expect(await screen.findByText('Resend in 60s')).toBeTruthy();
    expect(app.devServer.outbox.mails).toHaveLength(before + 1);
    expect(button('Resend in 60s')).toBeDisabled();

    press("I've verified — continue");
    await screen.findByText('Email not verified yet — click the link in your inbox first.');
    screen.getByText('No email, or confirmed on another device? Go back and sign in.');
    press('Back to sign in');
    await waitFor(() => expect(getCurrentRouteName()).toBe('Login'));
  });

  test('passes the account type to a sign-up with Google', async () => {
    await app.open('Signup');
    choose(/^Partner Account/);
    press('Continue with Google');
    const returnTo = encodeURIComponent('velostra://auth/callback?role=DEALER');
    await waitFor(() =>
      expect(openProviderSignInPage).toHaveBeenLastCalledWith(
        expect.stringContaining(`redirect_to=${returnTo}&`),
      ),
    );
  });
});

describe('VerifyEmailScreen', () => {
  const email = 'unconfirmed@velostra.test';

  async function openVerifyEmail() {
    await app.open('Login');
    await act(() => useAuthStore.getState().login(email, 'velostra'));
    await waitFor(() => expect(getCurrentRouteName()).toBe('VerifyEmail'));
  }

  test('resends the email without a session, and starts the cooldown only after a success', async () => {
    await openVerifyEmail();
    app.devServer.faults.set({ failPaths: 'send-verification' });
    press('Resend verification email');
    await waitFor(() => expect(button('Resend verification email')).toBeEnabled());
    app.devServer.faults.set();
    const before = app.devServer.outbox.latest(email);
    press('Resend verification email');
    press('Resend verification email');
    await waitFor(() => expect(button('Resend in 60s')).toBeDisabled());
    expect(app.devServer.outbox.latest(email)).not.toBe(before);
  });

  test('continues once the link in the email has been opened', async () => {
    await openVerifyEmail();
    press("I've verified — continue");
    await screen.findByText(/^Email not verified yet/);
    press('Resend verification email');
    await screen.findByText('Resend in 60s');

    const response = await fetch(app.devServer.outbox.latest(email)?.link?.url ?? '', {
      redirect: 'manual',
    });
    await act(() => handleSignInLink(response.headers.get('location') ?? ''));
    await waitFor(() => expect(getCurrentRouteName()).not.toBe('VerifyEmail'));
    expect(useAuthStore.getState().user?.email).toBe(email);
  });

  test('leads back to the sign-in screen, with Home behind it', async () => {
    await openVerifyEmail();
    press('Back to sign in');
    await waitFor(() => expect(getCurrentRouteName()).toBe('Login'));
    await act(async () => app.goBack());
    expect(getCurrentRouteName()).toBe('Home');
  });
});

describe('ResetPasswordScreen', () => {
  /** Opens the link in the latest reset email. */
  async function openResetLink() {
    const url = app.devServer.outbox.latest('seller@velostra.test')?.link?.url ?? '';
    const response = await fetch(url, { redirect: 'manual' });
    await act(() => handleSignInLink(response.headers.get('location') ?? ''));
    await waitFor(() => expect(getCurrentRouteName()).toBe('ResetPassword'));
  }

  async function requestResetLink() {
    await app.open('ForgotPassword');
    type('EMAIL', ' seller@velostra.test ');
    pressEnter('EMAIL');
    await screen.findByText('Check your inbox');
    screen.getByText('seller@velostra.test');
  }

  function choosePassword(password: string) {
    type('NEW PASSWORD', password);
    type('CONFIRM PASSWORD', password);
  }

  test('shows why the link wasn’t sent, until the user types again', async () => {
    await app.open('ForgotPassword');
    type('EMAIL', '  ');
    expect(button('SEND RESET LINK')).toBeDisabled();
    type('EMAIL', 'seller@velostra.test');
    app.devServer.faults.set({ failPaths: '/recover', status: 429 });
    press('SEND RESET LINK');
    const message = await screen.findByRole('alert');
    expect(message).toHaveTextContent(/\w/);
    type('EMAIL', 'seller@velostra.tes');
    expect(screen.queryByRole('alert')).toBeNull();
  });

  test('sets a new password, which works at the next sign-in', async () => {
    await requestResetLink();
    await openResetLink();
    choosePassword('velostra');
    press('SET NEW PASSWORD');
    await screen.findByText(/should be different/);
    expect(field('NEW PASSWORD').props.value).toBe('velostra');

    choosePassword('brand-new-one');
    pressEnter('CONFIRM PASSWORD');
    await screen.findByText('Password updated!');
    await waitFor(() => expect(getCurrentRouteName()).toBe('Login'));
    type('EMAIL', 'seller@velostra.test');
    type('PASSWORD', 'brand-new-one');
    press('SIGN IN');
    await waitFor(() => expect(getCurrentRouteName()).toBe('Home'));
  });

  test('accepts a retry if the first request succeeded without a response', async () => {
    await requestResetLink();
    await openResetLink();
    choosePassword('lost-on-the-way');
    const { fetch } = globalThis;
    const consoleSpy = jest.spyOn(console, 'error').mockImplementation();
    const fetchSpy = jest.spyOn(globalThis, 'fetch').mockImplementation(async (...request) => {
      await fetch(...request);
      throw new TypeError('Network request failed');
    });
    press('SET NEW PASSWORD');
    await screen.findByText(/Can’t reach Velostra/);
    fetchSpy.mockRestore();
    consoleSpy.mockRestore();
    press('SET NEW PASSWORD');
    await screen.findByText('Password updated!');
  });

  test('a late response doesn’t sign out a user who has signed in since', async () => {
    await requestResetLink();
    await openResetLink();
    choosePassword('another-new-one');
    app.devServer.faults.set({ delayMs: 300 });
    press('SET NEW PASSWORD');
    pressLink('Back to sign in');
    await waitFor(() => expect(getCurrentRouteName()).toBe('Login'));
    await act(() => useAuthStore.getState().login('buyer@velostra.test', 'velostra'));
    app.devServer.faults.set();
    await act(() => new Promise((resolve) => setTimeout(resolve, 500)));
    expect(useAuthStore.getState().isAuthenticated).toBe(true);
  });

  test('leaving the form ends the reset link’s session', async () => {
    await requestResetLink();
    await openResetLink();
    pressLink('Back to sign in');
    await waitFor(() => expect(getCurrentRouteName()).toBe('Login'));
    await waitFor(async () => expect(await getAccessToken()).toBeNull());
    expect(useAuthStore.getState().isRecovering).toBe(false);
  });
});

describe('PostSignupOnboardingScreen', () => {
  const signIn = () => act(() => useAuthStore.getState().login('incomplete@velostra.test', 'velostra'));
  const tick = (name: string | RegExp) => fireEvent.press(screen.getByRole('checkbox', { name }));
  const account = () => accountByEmail(app.devServer.state, 'incomplete@velostra.test');

  /** Restarts the onboarding with changed user details. */
  async function restartWithUserFields(fields: object) {
    const { user } = useAuthStore.getState();
    await act(async () => useAuthStore.setState({ isAuthenticated: false }));
    await act(async () =>
      useAuthStore.setState({ isAuthenticated: true, user: user && { ...user, ...fields } }),
    );
  }

  test('asks for the contact details and the terms, then opens Home', async () => {
    await app.open('Login');
    await signIn();
    screen.getByText('STEP 1 OF 2');
    expect(button('CONTINUE')).toBeDisabled();
    type('PHONE NUMBER', '123');
    fireEvent(field('PHONE NUMBER'), 'blur');
    screen.getByText('Please enter a valid UK phone number');
    type('UK POSTCODE', 'hg4');
    pressEnter('UK POSTCODE');
    screen.getByText('Please enter your town or city');
    screen.getByText('Please enter a valid UK postcode');

    type('PHONE NUMBER', ' 07700 900-123 ');
    type('TOWN / CITY', ' Ripon ');
    type('UK POSTCODE', 'hg4 1qt');
    press('CONTINUE');
    screen.getByText('STEP 2 OF 2');
    screen.getByText('Your Personal Account is ready.');
    for (const name of ['Estate', 'SUV', 'Estate', '£10–25k', '£10–25k']) tick(name);

    await screen.findByText(/^Version 2026/);
    press('FINISH & GO');
    await screen.findByText(/^Please review and accept the Terms/);
    expect(account().phone).toBe('');

    tick(/^I have read/);
    press('Accept Terms once');
    await screen.findByText(/^Acceptance saved/);
    press('FINISH & GO');
    press('FINISH & GO');
    await waitFor(() => expect(getCurrentRouteName()).toBe('Home'));
    expect(account()).toMatchObject({ phone: '07700 900-123', location: 'Ripon', postcode: 'HG4 1QT' });
    expect(account().preferences).toEqual({ bodyTypes: ['SUV'], fuelTypes: [] });
  });

  test('asks for a missing name first, and keeps it if saving fails', async () => {
    await app.open('Login');
    await signIn();
    await restartWithUserFields({ lastName: '  ', isEmailVerified: false });
    screen.getByText('STEP 1 OF 4');
    press('CONTINUE');
    screen.getByText('Please enter your first and last name.');

    type('LAST NAME', ' Hollis-Grey ');
    expect(screen.queryByText('Please enter your first and last name.')).toBeNull();
    app.devServer.faults.set({ failPaths: 'PATCH /users/me' });
    press('CONTINUE');
    await screen.findByRole('alert');
    expect(field('LAST NAME').props.value).toBe(' Hollis-Grey ');

    app.devServer.faults.set();
    press('CONTINUE');
    await screen.findByText('STEP 2 OF 4');
    expect(account().lastName).toBe('Hollis-Grey');
  });

  test('continues once the email address is confirmed, and allows a new email only every 30 seconds', async () => {
    await app.open('Login');
    await signIn();
    await restartWithUserFields({ isEmailVerified: false });
    app.devServer.faults.set({ failPaths: 'send-verification' });
    press('Resend email');
    expect(button('Resend email')).toBeDisabled();
    await screen.findByRole('button', { name: 'Resend in 30s', disabled: true });
    const login = loginByEmail(app.devServer.state, 'incomplete@velostra.test') as Login;
    const { emailConfirmedAt } = login;
    login.emailConfirmedAt = null;
    press("I'VE VERIFIED MY EMAIL");
    await screen.findByText(/^We couldn't confirm your email yet/);

    login.emailConfirmedAt = emailConfirmedAt;
    press("I'VE VERIFIED MY EMAIL");
    await screen.findByText('STEP 2 OF 3');
  });
});

describe('PartnerAgreementScreen', () => {
  afterEach(() => jest.restoreAllMocks());

  async function signIn(name: string) {
    await app.open('Login');
    await act(() => useAuthStore.getState().login(`${name}@velostra.test`, 'velostra'));
    await screen.findByText(/^Version 2026.1 · SHA-256 \w{18}…$/);
  }

  const acceptDeclarations = () => {
    for (const control of screen.getAllByRole('switch')) fireEvent(control, 'valueChange', true);
  };

  /** Drops the response to a signature. Returns a function that counts the signatures sent. */
  function dropAcceptResponse() {
    const { fetch } = globalThis;
    const fetchSpy = jest.spyOn(globalThis, 'fetch').mockImplementation(async (url, init) => {
      const response = await fetch(url, init);
      if (String(url).endsWith('/accept')) throw new TypeError('Network request failed');
      return response;
    });
    return () => fetchSpy.mock.calls.filter(([url]) => String(url).endsWith('/accept')).length;
  }

  /** Signs as the owner, on another device. */
  async function signAsOwner() {
    const post = (path: string, body: object, headers = {}) =>
      fetch(app.devServer.origin + path, {
        method: 'POST',
        headers: { 'content-type': 'application/json', ...headers },
        body: JSON.stringify(body),
      }).then((response) => response.json());
    const { access_token } = await post('/hosted/auth/v1/token?grant_type=password', {
      email: 'unsigned@velostra.test',
      password: 'velostra',
    });
    const form = {
      businessKind: 'SOLE_TRADER',
      legalEntityName: 'Bell Recovery',
      registrationNumber: '',
      signatoryFullName: 'Marcus Bell',
      signatoryCapacity: 'Owner',
    } as const;
    const signature = toSignature(form, partnerAgreement);
    await post('/legal/partner-agreement/accept', signature ?? {}, {
      authorization: `Bearer ${access_token}`,
    });
  }

  test('a provider signs once and gets in, even if the response is lost', async () => {
    const alertSpy = jest.spyOn(Alert, 'alert').mockImplementation();
    await signIn('unsigned');
    expect(field('Full legal name of signatory').props.value).toBe('Marcus Bell');
    expect(button('ACCEPT & ELECTRONICALLY SIGN')).toBeDisabled();
    acceptDeclarations();
    type('Full legal business name', 'Bell Recovery');
    press('ACCEPT & ELECTRONICALLY SIGN');
    expect(alertSpy.mock.lastCall?.[0]).toBe('Signature incomplete');

    fireEvent.press(screen.getByRole('radio', { name: 'Sole trader' }));
    expect(screen.queryByLabelText('Company registration number')).toBeNull();
    const signatures = dropAcceptResponse();
    press('ACCEPT & ELECTRONICALLY SIGN');
    press('ACCEPT & ELECTRONICALLY SIGN');
    expect(field('Full legal business name').props.editable).toBe(false);
    await waitFor(() => expect(getCurrentRouteName()).not.toBe('PartnerAgreement'));
    expect(signatures()).toBe(1);
  });

  test('keeps the form after a rejected signature', async () => {
    await signIn('unsigned');
    acceptDeclarations();
    type('Full legal business name', 'Bell Recovery Ltd');
    type('Company registration number', '09418263');
    app.devServer.faults.set({ failPaths: '/accept', status: 409 });
    press('ACCEPT & ELECTRONICALLY SIGN');
    await screen.findByText('Retry loading');
    expect(field('Full legal business name').props.value).toBe('Bell Recovery Ltd');
    expect(button('ACCEPT & ELECTRONICALLY SIGN')).toBeEnabled();

    jest.replaceProperty(partnerAgreement, 'sha256', 'f'.repeat(64));
    press('Retry loading');
    await screen.findByText(/SHA-256 ffff/);
    expect(button('ACCEPT & ELECTRONICALLY SIGN')).toBeDisabled();
  });

  test('staff can sign out, or get in once the owner has signed', async () => {
    const { state } = app.devServer;
    const owner = accountByEmail(state, 'unsigned@velostra.test');
    const member = accountByEmail(state, 'staff@velostra.test');
    dealershipsIn(state).clear();
    dealershipsIn(state).set(
      owner.id,
      newDealership(owner.id, {}, [{ id: 'member', userId: member.id, role: 'SALES_AGENT' }]),
    );
    const addListenerSpy = jest.spyOn(AppState, 'addEventListener');
    await signIn('staff');
    screen.getByText('Business owner signature required');
    expect(screen.queryByText('ACCEPT & ELECTRONICALLY SIGN')).toBeNull();
    press('Sign out');
    await waitFor(() => expect(getCurrentRouteName()).toBe('Home'));

    await signIn('staff');
    await signAsOwner();
    await act(async () => {
      for (const [, listener] of addListenerSpy.mock.calls) listener('active');
    });
    await waitFor(() => expect(getCurrentRouteName()).not.toBe('PartnerAgreement'));
  });
});
