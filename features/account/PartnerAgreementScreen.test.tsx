/*
 * Runs the agreement screen in the app against the development marketplace, from sign-in to the
 * moment the screen lets go. Each test starts with `signIn`, which returns once the agreement is
 * displayed, and then changes one thing outside the form: a lost answer, a refusal, or a signature
 * made elsewhere. The spies on `Alert`, `fetch` and `AppState` are shared globals, so they are
 * undone after each test.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Alert, AppState } from 'react-native';
import { accountByEmail } from '@/dev-server/accounts/records';
import { partnerAgreement } from '@/dev-server/content/agreements';
import { dealershipsIn, newDealership } from '@/dev-server/dealerships/records';
import { button, currentRoute, field, press, startApp, type } from '@/scripts/jest/openApp';
import { signatureFrom } from './agreement/signatureRules';

const app = startApp();
afterEach(() => jest.restoreAllMocks());

/**
 * Waits for the version line because the screen loads agreement and status together. Once it is
 * displayed, both are there and the form can be used.
 */
async function signIn(name: string) {
  await app.open('Login');
  await act(() => app.useAuthStore.getState().login(`${name}@velostra.test`, 'velostra'));
  await screen.findByText(/^Version 2026.1 · SHA-256 \w{18}…$/);
}

/**
 * `getAllByRole` throws when there is no switch, so this also fails if the signing form is not
 * displayed.
 */
const declare = () => {
  for (const control of screen.getAllByRole('switch')) fireEvent(control, 'valueChange', true);
};

/** The answer to a signature gets lost on its way back, though the signature arrived. */
function loseAnswer() {
  // Keeps the real `fetch` before the spy takes its place. Calling `globalThis.fetch` inside the
  // mock would call the mock again without end.
  const { fetch } = globalThis;
  const sent = jest.spyOn(globalThis, 'fetch').mockImplementation(async (address, init) => {
    const answer = await fetch(address, init);
    // Thrown only after the real request was answered, so the marketplace has handled the
    // signature while the app sees a network failure. Other addresses get their answer as usual.
    if (String(address).endsWith('/accept')) throw new TypeError('Network request failed');
    return answer;
  });
  // Counts when called, not when created, so a test can ask after its presses are done.
  return () => sent.mock.calls.filter(([address]) => String(address).endsWith('/accept')).length;
}

/** The owner signs on a device of their own. */
async function signAsOwner() {
  // Posts with plain `fetch` rather than through the app's store, so the staff member stays signed
  // in within the app.
  const post = (path: string, body: object, headers = {}) =>
    fetch(app.marketplace.origin + path, {
      method: 'POST',
      headers: { 'content-type': 'application/json', ...headers },
      body: JSON.stringify(body),
    }).then((answer) => answer.json());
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
  const signature = signatureFrom(form, partnerAgreement);
  await post('/legal/partner-agreement/accept', signature ?? {}, { authorization: `Bearer ${access_token}` });
}

test('a provider signs once and is let in, even when the answer is lost', async () => {
  const explain = jest.spyOn(Alert, 'alert').mockImplementation();
  await signIn('unsigned');
  expect(field('Full legal name of signatory').props.value).toBe('Marcus Bell');
  expect(button('ACCEPT & ELECTRONICALLY SIGN')).toBeDisabled();
  declare();
  type('Full legal business name', 'Bell Recovery');
  // The declarations enable the button, but no business kind is chosen yet, so the press ends in
  // an alert.
  press('ACCEPT & ELECTRONICALLY SIGN');
  expect(explain.mock.lastCall?.[0]).toBe('Signature incomplete');

  fireEvent.press(screen.getByRole('radio', { name: 'Sole trader' }));
  expect(screen.queryByLabelText('Company registration number')).toBeNull();
  const signatures = loseAnswer();
  // Two presses in a row must lead to one request. Its answer is lost, so only the status loaded
  // afterwards can let the provider in.
  press('ACCEPT & ELECTRONICALLY SIGN');
  press('ACCEPT & ELECTRONICALLY SIGN');
  await waitFor(() => expect(currentRoute()).not.toBe('PartnerAgreement'));
  expect(signatures()).toBe(1);
});

test('a refused signature leaves the form as it was', async () => {
  await signIn('unsigned');
  declare();
  type('Full legal business name', 'Bell Recovery Ltd');
  type('Company registration number', '09418263');
  // Only the signing request is refused. The status can still be loaded and says that nothing was
  // signed, so the refusal is what the screen reports.
  app.marketplace.faults.set({ failPaths: '/accept', status: 409 });
  press('ACCEPT & ELECTRONICALLY SIGN');
  await screen.findByText('Retry loading');
  expect(field('Full legal business name').props.value).toBe('Bell Recovery Ltd');
  expect(button('ACCEPT & ELECTRONICALLY SIGN')).toBeEnabled();
});

test('staff wait for the owner: they can sign out, or are let in once the owner has signed', async () => {
  const { world } = app.marketplace;
  const owner = accountByEmail(world, 'unsigned@velostra.test');
  const member = accountByEmail(world, 'staff@velostra.test');
  // Leaves the unsigned owner's dealership as the only one, so no other dealership can decide what
  // the staff member sees.
  dealershipsIn(world).clear();
  dealershipsIn(world).set(
    owner.id,
    newDealership(owner.id, {}, [{ id: 'member', userId: member.id, role: 'SALES_AGENT' }]),
  );
  // Set before signing in, so that listeners added when the screen mounts are recorded. The spy
  // has no replacement, so the real listeners are still added.
  const listen = jest.spyOn(AppState, 'addEventListener');
  await signIn('staff');
  screen.getByText('Business owner signature required');
  expect(screen.queryByText('ACCEPT & ELECTRONICALLY SIGN')).toBeNull();
  press('Sign out');
  await waitFor(() => expect(currentRoute()).toBe('Home'));

  await signIn('staff');
  await signAsOwner();
  await act(async () => {
    // Plays the return to the foreground by calling each recorded listener, including those left
    // from the first staff session.
    for (const [, listener] of listen.mock.calls) listener('active');
  });
  await waitFor(() => expect(currentRoute()).not.toBe('PartnerAgreement'));
});
