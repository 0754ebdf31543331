/*
 * Drives the settings and problem-report screens through the running app, with a development
 * server whose records the tests read and change directly. A typical test signs in, opens a
 * section, edits fields found by their labels and compares the server record, the auth store and
 * the last dialog. `faults.set` makes chosen requests fail until it is called again, and changing
 * a record directly plays the part of another device. Tests often wait for an enabled save button
 * first, because the form can't be saved before the account has loaded.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { navigateToTarget, navigationRef } from '@/core/navigationRef';
import { useAuthStore } from '@/core/session/authStore';
import { accountByEmail } from '@/dev-server/accounts/records';
import type { SampleEmail } from '@/dev-server/accounts/sample';
import { ownedDealership } from '@/dev-server/dealerships/records';
import { finishPaidWork } from '@/dev-server/testClient';
import { getProblemReports } from '@/features/admin/insights/insightsApi';
import { alert, confirm } from '@/platform/dialog';
import { openUrlWithReturn } from '@/platform/openUrl';
import { pickPhotos } from '@/platform/photoPicker';
import { storage } from '@/platform/storage';
import { button, field, getCurrentRouteName, press, setUpApp, type } from '@/scripts/jest/openApp';

jest.mock('@/platform/dialog');
jest.mock('@/platform/openUrl');
jest.mock('@/platform/photoPicker', () => ({ pickPhotos: jest.fn() }));
// Stands in for image decoding: `saveJpeg` returns the URI it was given, so an upload can run
// without native image code.
jest.mock('@/platform/imageFile', () => ({
  decodeImage: async (uri: string) => ({ saveJpeg: async () => uri, release() {} }),
}));
// The size agrees with the content: "a picture" is nine bytes long.
jest.mock('@/platform/localFile', () => ({
  getFileSize: async () => 9,
  readFileBody: async () => new TextEncoder().encode('a picture').buffer,
}));

const app = setUpApp();

describe('SettingsScreen', () => {
  // Recorded calls would otherwise count in later checks such as `toHaveBeenCalledTimes(1)`.
  // Answers set with `mockResolvedValue` survive this, so a test sets the ones it depends on
  // itself.
  afterEach(() => jest.clearAllMocks());

  // Takes the part before "@" from the sample addresses, so a misspelt account name is a type
  // error.
  type Name = SampleEmail extends `${infer Start}@${string}` ? Start : never;
  // Gives the server's own record: assigning to one of its fields changes what later requests see.
  // It throws once the account has been deleted.
  const account = (name: Name) => accountByEmail(app.devServer.state, `${name}@velostra.test`);
  const failRequests = (failPaths: string) => app.devServer.faults.set({ failPaths });
  const choose = (category: string) => fireEvent.press(screen.getByRole('tab', { name: category }));
  // Without a `message`, any text is accepted. It looks at the last call, so an earlier dialog
  // with the same title satisfies it at once unless the mock is cleared first.
  const expectAlert = (title: string, message?: string) =>
    waitFor(() => expect(alert).toHaveBeenLastCalledWith({ title, message: message ?? expect.any(String) }));

  // Logging in changes the store, and the navigator follows. Waiting for "Main" keeps a test from
  // navigating before the signed-in routes exist.
  async function signIn(name: Name) {
    await act(() => useAuthStore.getState().login(`${name}@velostra.test`, 'velostra'));
    await waitFor(() => expect(navigationRef.getRootState()?.routeNames).toContain('Main'));
  }

  async function openSettings(name: Name, section?: string) {
    await app.open('Login');
    await signIn(name);
    await act(async () => navigateToTarget({ name: 'Settings', params: { section } }));
  }

  test('saves the personal details, and keeps them in the form if that fails', async () => {
    await openSettings('buyer');
    await waitFor(() => expect(button('SAVE PROFILE')).toBeEnabled());
    // Two spaces have to count as a missing name.
    type('FIRST NAME', '  ');
    press('SAVE PROFILE');
    await expectAlert('Missing fields');

    type('FIRST NAME', ' Anna ');
    type('PHONE NUMBER', ' 07700 900999');
    type('Postcode', ' yo1 7hh ');
    // The failed save must leave the typed text alone, including its outer spaces, so that the
    // second press can send the same form again.
    failRequests('PATCH /users/me');
    press('SAVE PROFILE');
    await expectAlert('Error');
    expect(field('FIRST NAME').props.value).toBe(' Anna ');

    app.devServer.faults.set();
    press('SAVE PROFILE');
    await expectAlert('Saved', 'Profile updated successfully.');
    // The name is trimmed and " yo1 7hh " becomes "YO1 7HH", while the phone number is stored just
    // as it was typed.
    expect(account('buyer')).toMatchObject({
      firstName: 'Anna',
      phone: ' 07700 900999',
      postcode: 'YO1 7HH',
    });
    expect(useAuthStore.getState().user).toMatchObject({ firstName: 'Anna', phone: ' 07700 900999' });
    screen.getByText('Anna Whitmore', {
      exact: false,
      // Collapses runs of whitespace in the rendered name, and `exact: false` lets it match inside
      // a longer text.
      normalizer: (text) => text.trim().replace(/\s+/g, ' '),
    });
  });

  test('a save doesn’t overwrite newer details from elsewhere', async () => {
    // Clearing the mock matters when saves follow one another: the previous "Saved" dialog would
    // satisfy `expectAlert` before this save has ended.
    const save = async (label: string, text: string) => {
      await waitFor(() => expect(button('SAVE PROFILE')).toBeEnabled());
      type(label, text);
      jest.mocked(alert).mockClear();
      press('SAVE PROFILE');
      await expectAlert('Saved', 'Profile updated successfully.');
    };
    await openSettings('seller');
    // Leaves the form with an empty phone as its last saved value, which the number set below then
    // makes out of date.
    await save('PHONE NUMBER', '');
    // Save the phone number as `ProfileCompletionPromptSheet` does.
    account('seller').phone = '07700 900111';
    act(() => useAuthStore.getState().updateUser({ phone: '07700 900111' }));
    // Only the first name is edited, so the save mustn't send the form's outdated empty phone over
    // "07700 900111".
    await save('FIRST NAME', 'Cal');
    expect(account('seller')).toMatchObject({ firstName: 'Cal', phone: '07700 900111' });

    await save('Postcode', 'YO1 7HH');
    // Leaving and reopening the page starts it afresh after a save. The two saves that follow
    // check that the later one keeps the phone number stored by the earlier one.
    await act(async () => navigationRef.goBack());
    await act(async () => navigateToTarget({ name: 'Settings' }));
    await save('PHONE NUMBER', '07700 900222');
    await save('FIRST NAME', 'Callum');
    expect(account('seller')).toMatchObject({ phone: '07700 900222', postcode: 'YO1 7HH' });
  });

  test('a change can be undone after a save without a response', async () => {
    await openSettings('seller');
    await waitFor(() => expect(button('SAVE PROFILE')).toBeEnabled());
    const { phone } = account('seller');
    // Taken before the spy is installed: inside the mock, `globalThis.fetch` would be the mock
    // itself and call itself without end.
    const { fetch } = globalThis;
    // Lets the request through and then discards the answer to a PATCH, as when the connection
    // drops after sending. The server has the change, but the client can't tell.
    const fetchSpy = jest.spyOn(globalThis, 'fetch').mockImplementation(async (url, init) => {
      const response = await fetch(url, init);
      if (init?.method === 'PATCH') throw new Error('Network request failed');
      return response;
    });
    type('PHONE NUMBER', '07700 900999');
    // Serves as a marker: the form can show "York" only after it has fetched the account again.
    account('seller').location = 'York';
    press('SAVE PROFILE');
    await expectAlert('Connection problem');
    fetchSpy.mockRestore();
    expect(account('seller').phone).toBe('07700 900999');
    // The page has reloaded the account.
    await waitFor(() => expect(field('Location / area').props.value).toBe('York'));
    await waitFor(() => expect(button('SAVE PROFILE')).toBeEnabled());
    // The old number has to count as a change now. If the form still compared with the value from
    // before the failed save, it would see no edit and leave "07700 900999" on the server.
    type('PHONE NUMBER', phone ?? '');
    press('SAVE PROFILE');
    await expectAlert('Saved', 'Profile updated successfully.');
    expect(account('seller').phone).toBe(phone);
  });

  test('returning to the page shows changes from elsewhere, and keeps unsaved edits', async () => {
    await openSettings('seller');
    await waitFor(() => expect(button('SAVE PROFILE')).toBeEnabled());
    type('FIRST NAME', 'Cal');
    // A field that was restored by hand doesn't count as changed.
    type('PHONE NUMBER', '');
    type('PHONE NUMBER', account('seller').phone ?? '');
    await act(async () => navigateToTarget({ name: 'NotificationSettings' }));
    Object.assign(account('seller'), { postcode: 'YO1 7HH', phone: '07700 900888' });
    await act(async () => navigationRef.goBack());
    await waitFor(() => expect(field('Postcode').props.value).toBe('YO1 7HH'));
    // The phone was typed back to its stored value, so the newer number may replace it. The first
    // name was really edited, so it has to survive the same refresh.
    expect(field('PHONE NUMBER').props.value).toBe('07700 900888');
    expect(field('FIRST NAME').props.value).toBe('Cal');
  });

  test('asks to check again if another device has changed the bank details or the photo', async () => {
    const changedMessage = 'This has changed since you opened it. Check it again before you save.';
    account('buyer').profileImage = 'https://pictures.example/hannah.jpg';
    await openSettings('buyer', 'payouts');
    await waitFor(() => expect(button('CONNECT PAYOUT ACCOUNT')).toBeEnabled());
    type('ACCOUNT HOLDER NAME', 'H Whitmore');
    type('SORT CODE', '12-34-56');
    type('ACCOUNT NUMBER', '11111111');
    press('SAVE BANK DETAILS');
    await expectAlert('Saved');
    // Changes the account number behind the page's back. The user then edits the holder's name
    // alone, so the first save is refused and shows "22222222" in the form.
    account('buyer').bankAccountNumber = '22222222';
    type('ACCOUNT HOLDER NAME', 'Hannah Whitmore');
    press('SAVE BANK DETAILS');
    await expectAlert('Error', changedMessage);
    expect(field('ACCOUNT NUMBER').props.value).toBe('22222222');
    // Succeeds because the form now holds the number that is on the server, and the edited name
    // has been kept.
    press('SAVE BANK DETAILS');
    await expectAlert('Saved');
    expect(account('buyer')).toMatchObject({
      bankAccountName: 'Hannah Whitmore',
      bankAccountNumber: '22222222',
    });

    choose('Personal details');
    press('Adjust profile display');
    // The same rule for the photo: it is removed elsewhere while its display is being adjusted,
    // and saving the adjustment mustn't bring it back.
    account('buyer').profileImage = '';
    press('Save display');
    await screen.findByText(changedMessage);
    expect(account('buyer').profileImage).toBe('');
  });

  test('can’t be saved before the account has loaded, and keeps what was typed until then', async () => {
    account('buyer').lastName = 'Whitmore-Bell';
    failRequests('GET /users/me$');
    await app.open('Login');
    // Lifts the fault so that signing in works. It is set again before the settings open, so the
    // page starts without a loaded account.
    app.devServer.faults.set();
    await signIn('buyer');
    failRequests('GET /users/me$');
    await act(async () => navigateToTarget({ name: 'Settings', params: { section: 'notifications' } }));
    await screen.findByText('Could not load account details. Retry before editing your profile.');
    screen.getByText(/^Your saved preferences could not be confirmed/);
    expect(button('Save notification and privacy preferences')).toBeDisabled();
    choose('Personal details');
    expect(button('SAVE PROFILE')).toBeDisabled();
    // Typed while saving is still disabled, to check that loading the account doesn't discard it.
    type('FIRST NAME', 'Anna');

    app.devServer.faults.set();
    account('buyer').location = 'York';
    press('Try again');
    await waitFor(() => expect(field('Location / area').props.value).toBe('York'));
    // The account has filled in the untouched location, but the first name typed beforehand stays.
    expect(field('FIRST NAME').props.value).toBe('Anna');
    expect(button('SAVE PROFILE')).toBeEnabled();
  });

  test('clears the form for another user', async () => {
    await openSettings('buyer', 'payouts');
    await waitFor(() => expect(button('CONNECT PAYOUT ACCOUNT')).toBeEnabled());
    type('ACCOUNT HOLDER NAME', 'Hannah Whitmore');
    // Logs out with the typed name still unsaved, so a form that outlived the session would show
    // it to the seller.
    await act(() => useAuthStore.getState().forceLogout());
    await signIn('seller');
    await act(async () => navigateToTarget({ name: 'Settings', params: { section: 'payouts' } }));
    // The seller's address shows that the page belongs to the new user. Without this wait, the
    // field could be checked too early.
    await waitFor(() => expect(screen.getByText('seller@velostra.test')).toBeTruthy());
    expect(field('ACCOUNT HOLDER NAME').props.value).toBe('');
  });

  test('uploads, adjusts and removes a profile photo', async () => {
    jest.mocked(pickPhotos).mockResolvedValue(['file:///photo.heic']);
    await openSettings('buyer');
    await waitFor(() => expect(button('Change photo')).toBeEnabled());
    // Applies to one call, so the second press gets the photo set up above.
    jest.mocked(pickPhotos).mockRejectedValueOnce(new Error('This photo can’t be read.'));
    press('Change photo');
    await expectAlert('Error', 'This photo can’t be read.');
    press('Change photo');
    await screen.findByText('Visitor preview');
    expect(account('buyer').profileImage).toMatch(/\/profile\/\d+\.jpg$/);

    press('Show full image');
    press('Increase Zoom');
    // Twelve presses take the position to its end at 100%, which reappears as the 100 in the saved
    // address below.
    for (let count = 0; count < 12; count++) press('Increase Move left / right');
    screen.getByText('Move left / right: 100%');
    // The failed save has to leave the editor open with its settings, as the second press saves
    // them without any new adjustment.
    failRequests('PATCH /users/me');
    press('Save display');
    await screen.findByRole('alert');
    app.devServer.faults.set();
    press('Save display');
    await waitFor(() => expect(screen.queryByText('Visitor preview')).toBeNull());
    // The display settings are stored in the photo's address after the "#", so the server and the
    // auth store must hold the same full string.
    expect(account('buyer').profileImage).toMatch(/\.jpg#vl-view=contain,100,50,1\.05$/);
    expect(useAuthStore.getState().user?.profileImage).toBe(account('buyer').profileImage);

    jest.mocked(confirm).mockResolvedValue(true);
    press('Remove profile photo');
    // A removed photo is stored as an empty string, on the server and in the auth store alike.
    await waitFor(() => expect(account('buyer').profileImage).toBe(''));
    await waitFor(() => expect(screen.queryByRole('button', { name: 'Remove profile photo' })).toBeNull());
    expect(useAuthStore.getState().user?.profileImage).toBe('');
  });

  test('saving the dealership keeps changes from another device', async () => {
    jest.mocked(pickPhotos).mockResolvedValue(['file:///logo.png']);
    await openSettings('dealer', 'business');
    // This is the server's record, so changing it below acts as a save from another device, and
    // the checks read the result from it.
    const profile = ownedDealership(app.devServer.state, account('dealer').id)?.profile;
    await waitFor(() => expect(button('SAVE DEALERSHIP PROFILE')).toBeEnabled());
    type('COMPANY NAME', ' ');
    press('SAVE DEALERSHIP PROFILE');
    screen.getByText('Company name is required');
    type('COMPANY NAME', 'Aireside Motors');
    // Editing the field clears its error without another press of the save button.
    expect(screen.queryByText('Company name is required')).toBeNull();

    press('Change logo');
    await screen.findByText('Visitor preview');
    press('Close');
    type('sunday opening hours', '');
    // Neither field is edited in this form, so both new values have to survive the save.
    Object.assign(profile ?? {}, { description: 'Newer', warrantyOffered: false });
    // Pressed twice in a row on purpose: the single alert expected below shows that the second
    // press didn't start another save.
    press('SAVE DEALERSHIP PROFILE');
    press('SAVE DEALERSHIP PROFILE');
    await expectAlert('Saved', 'Dealership profile updated successfully.');
    expect(alert).toHaveBeenCalledTimes(1);
    expect(profile).toMatchObject({
      companyName: 'Aireside Motors',
      description: 'Newer',
      warrantyOffered: false,
      logo: expect.stringMatching(/dealer-logo/),
    });
    // Emptying a day removes its key from the opening hours, so an empty string isn't stored for
    // it.
    expect(profile?.openingHours).not.toHaveProperty('sunday');

    // An emptied number isn't sent, and the field shows the stored one again.
    for (const number of ['GB 987 654 321', '']) {
      jest.mocked(alert).mockClear();
      type('VAT NUMBER', number);
      press('SAVE DEALERSHIP PROFILE');
      await expectAlert('Saved');
    }
    expect(field('VAT NUMBER').props.value).toBe('GB 987 654 321');
  });

  test('saving the dealership keeps opening hours from another device, and the warranty details', async () => {
    await openSettings('dealer', 'business');
    const profile = ownedDealership(app.devServer.state, account('dealer').id)?.profile;
    // Remembered so that the test can tell whether switching the badge on again brings back the
    // same details.
    const warrantyDetails = profile?.warrantyDetails;
    expect(warrantyDetails).toBeTruthy();
    await waitFor(() => expect(button('SAVE DEALERSHIP PROFILE')).toBeEnabled());
    const save = async (title: string) => {
      jest.mocked(alert).mockClear();
      press('SAVE DEALERSHIP PROFILE');
      await expectAlert(title);
    };
    // Another device has switched the badge off. Switch it on again here.
    Object.assign(profile ?? {}, { warrantyOffered: false, warrantyDetails: null });
    // Going to another screen and back makes the page load the change, which the switch then
    // shows.
    await act(async () => navigationRef.navigate('Notifications'));
    await act(async () => app.goBack());
    // A function, because the switch has to be looked up again after the page has updated.
    const badge = () => screen.getByRole('switch', { name: 'Warranty badge' });
    await waitFor(() => expect(badge()).toHaveProp('value', false));
    fireEvent(badge(), 'valueChange', true);
    await save('Saved');
    // The server's copy was set to null, so the details must have come from the page, which had
    // loaded them before the change.
    expect(profile?.warrantyDetails).toBe(warrantyDetails);

    Object.assign(profile?.openingHours ?? {}, { monday: '10:00–16:00' });
    type('sunday opening hours', '11:00–15:00');
    // Monday was changed elsewhere and Sunday here, yet the save is refused: the hours are
    // compared as a whole. The page then shows the new Monday and keeps the typed Sunday, so the
    // next save stores both.
    await save('Error');
    expect(field('monday opening hours').props.value).toBe('10:00–16:00');
    await save('Saved');
    expect(profile?.openingHours).toMatchObject({ monday: '10:00–16:00', sunday: '11:00–15:00' });

    for (const isOffered of [false, true]) {
      const website = `www.warranty-${isOffered}.example`;
      // A different value in each pass, set on the server alone. When it appears in the form, the
      // reload after that save has finished and the next pass can begin.
      Object.assign(profile ?? {}, { website });
      fireEvent(screen.getByRole('switch', { name: 'Warranty badge' }), 'valueChange', isOffered);
      await save('Saved');
      // Switching the badge off stores null, and the pass after it has to restore the original
      // details.
      expect(profile?.warrantyDetails).toBe(isOffered ? warrantyDetails : null);
      // Wait until the page has reloaded.
      await waitFor(() => expect(field('WEBSITE').props.value).toBe(website));
    }
  });

  test('saving one privacy setting keeps the other as another device has set it', async () => {
    await openSettings('buyer', 'notifications');
    const save = 'Save notification and privacy preferences';
    await waitFor(() => expect(button(save)).toBeEnabled());
    // Changes the setting that the user doesn't touch. The first save is refused and brings the
    // new value into the page, so the second one stores both settings without undoing either.
    account('buyer').showPublicProfile = false;
    fireEvent(screen.getByRole('switch', { name: 'Email me when a listing is sold' }), 'valueChange', false);
    press(save);
    await expectAlert('Error');
    expect(screen.getByRole('switch', { name: 'Show my profile publicly' })).toHaveProp('value', false);
    press(save);
    await expectAlert('Saved');
    expect(account('buyer')).toMatchObject({ notifyOnSale: false, showPublicProfile: false });
  });

  test('verifies an address with the code from the email', async () => {
    await openSettings('buyer', 'verification');
    press('VERIFY ADDRESS');
    // Not blank, but three characters after trimming are too few for an address.
    type('ADDRESS', ' 5 Y ');
    press('SEND VERIFICATION CODE');
    screen.getByText('Please enter your full residential address to continue.');
    type('ADDRESS', '5 Cold Bath Road, Harrogate');
    press('SEND VERIFICATION CODE');
    await expectAlert('Code sent', 'We sent a 6-digit code to buyer@velostra.test.');

    type('CODE', '12345');
    press('CONFIRM & VERIFY');
    screen.getByText('Please enter the 6-digit code we emailed you.');
    // Has six digits, so it passes the length check that stopped "12345" and is refused as
    // incorrect instead.
    type('CODE', '000000');
    press('CONFIRM & VERIFY');
    await screen.findByText('Incorrect or expired code. Please try again.');
    type('CODE', app.devServer.outbox.latest()?.code ?? '');
    // The account can't be reloaded after the code is confirmed. The page still has to report
    // success, as the verification itself went through.
    failRequests('GET /users/me$');
    press('CONFIRM & VERIFY');
    await screen.findByText('Address verified');
  });

  test('accepts an address that a request without a response has verified', async () => {
    await openSettings('buyer', 'verification');
    press('VERIFY ADDRESS');
    type('ADDRESS', '5 Cold Bath Road, Harrogate');
    press('SEND VERIFICATION CODE');
    await expectAlert('Code sent');
    // Recreates the state after a lost response: the server has verified the address, but the page
    // doesn't know. The code typed below isn't the emailed one, so success has to come from the
    // account's own state.
    account('buyer').addressVerifiedAt = new Date().toISOString();
    type('CODE', '000000');
    press('CONFIRM & VERIFY');
    await screen.findByText('Address verified');
  });

  test('sets up payouts at the provider, and reloads the status when the user returns', async () => {
    // Installed before the page opens, so that it records the listeners the page registers.
    const addListenerSpy = jest.spyOn(AppState, 'addEventListener');
    await openSettings('buyer', 'payouts');
    await waitFor(() => expect(button('CONNECT PAYOUT ACCOUNT')).toBeEnabled());
    press('CONNECT PAYOUT ACCOUNT');
    await waitFor(() =>
      expect(openUrlWithReturn).toHaveBeenCalledWith(expect.stringMatching(/payout-account/)),
    );
    const returnToApp = () =>
      act(async () => {
        // Tells the recorded listeners that the app is active, as when the user comes back from
        // the browser.
        for (const [, listener] of addListenerSpy.mock.calls) listener('active');
      });
    await returnToApp();
    await screen.findByText(/^Stripe payout setup is not yet enabled/);

    // Changed while the user is away, so the page learns of it through the next return.
    account('buyer').payouts.payoutsEnabled = true;
    await returnToApp();
    await screen.findByText('Stripe payouts enabled');

    press('SAVE BANK DETAILS');
    await expectAlert('Missing fields');
    type('ACCOUNT HOLDER NAME', 'Hannah Whitmore');
    // Four of the six digits, so this save gets past the check for missing fields and fails on the
    // sort code.
    type('SORT CODE', '12-34');
    type('ACCOUNT NUMBER', '12345678');
    press('SAVE BANK DETAILS');
    await expectAlert('Error', 'Enter the six digits of your sort code.');
    type('SORT CODE', '12-34-56');
    press('SAVE BANK DETAILS');
    await expectAlert('Saved', 'Bank details saved successfully.');
    // Saving bank details also makes the bank account the preferred way to be paid.
    expect(account('buyer')).toMatchObject({ bankSortCode: '12-34-56', payoutPreference: 'BANK' });
  });

  test('tells a dealership’s staff that the owner gets its bonuses', async () => {
    await openSettings('bookkeeper', 'payouts');
    await screen.findByText(/^Bonuses for your dealership’s sales go to its owner\./);
  });

  // The rows show which check wins. The first also has new passwords that differ and are short,
  // but the missing one is reported. "7-signs" matches its confirmation and fails on its seven
  // characters. The last two differ in the current password alone.
  test.each([
    ['', 'a', 'b', 'Missing fields'],
    ['velostra', 'longer-one', 'longer-two', 'Passwords do not match'],
    ['velostra', '7-signs', '7-signs', 'Too short'],
    ['wrong', 'longer-one', 'longer-one', 'Error'],
    ['velostra', 'longer-one', 'longer-one', 'Password updated'],
  ])(
    'the passwords "%s", "%s", "%s" give "%s"',
    async (currentPassword, newPassword, confirmation, title) => {
      await openSettings('buyer', 'security');
      type('CURRENT PASSWORD', currentPassword);
      type('NEW PASSWORD', newPassword);
      type('CONFIRM NEW PASSWORD', confirmation);
      press('UPDATE PASSWORD');
      await expectAlert(title);
      const isDone = title === 'Password updated';
      // The typed password stays in the form after an error and is cleared after success.
      expect(field('NEW PASSWORD').props.value).toBe(isDone ? '' : newPassword);
    },
  );

  test('deletes the account and its data on the device, but not while paid work is unfinished', async () => {
    await openSettings('buyer', 'security');
    press('Delete account');
    type('CONFIRMATION', 'delet');
    expect(button('Permanently delete my account')).toBeDisabled();
    // Capitals and outer spaces are accepted, while "delet" above keeps the button disabled.
    type('CONFIRMATION', ' Delete ');
    press('Permanently delete my account');
    // The refusal must leave the user signed in, with the form ready for another attempt once the
    // paid work is finished.
    await screen.findByText(/^A sale, purchase or service that’s been paid for isn’t finished yet/);
    expect(useAuthStore.getState().isAuthenticated).toBe(true);

    finishPaidWork(app.devServer);
    // The key contains the user's id, so it has to be built while the account still exists.
    const draft = `vlo-sell-wizard-v2:${account('buyer').id}`;
    await storage.setItem(draft, '{"vrm":"AB12 CDE"}');
    press('Permanently delete my account');
    await waitFor(() => expect(useAuthStore.getState().isAuthenticated).toBe(false));
    expect(() => account('buyer')).toThrow('No account');
    // The session can end before the stored data is removed, so this waits for the draft to
    // disappear.
    await waitFor(async () => expect(await storage.getItem(draft)).toBeNull());
  });

  test('shows the reviews, and hides the lists if they can’t be reloaded', async () => {
    await openSettings('buyer', 'reviews');
    await screen.findByText('Quick replies and a pleasure to deal with.');
    expect(screen.getAllByText('Aireside Motor Company Ltd')).toHaveLength(2);
    // Leaving the section and returning loads the reviews again, this time with a failure for the
    // given ones alone.
    choose('Security');
    failRequests('/reviews/given');
    choose('Ratings & reviews');
    await screen.findByText(/^Reviews could not be loaded/);
    // One failed list hides the received reviews as well, while the review count stays visible.
    expect(screen.queryByText('Reviews received')).toBeNull();
    screen.getByText('(1 review)');
  });

  test('changes to a partner account, and back before the agreement is signed', async () => {
    jest.mocked(confirm).mockResolvedValue(true);
    await openSettings('buyer', 'account');
    failRequests('/users/elevate');
    press('Create Partner Account');
    await expectAlert('Could not change your account type');
    app.devServer.faults.set();
    press('Create Partner Account');
    await screen.findByRole('button', { name: 'ACCEPT & ELECTRONICALLY SIGN' });
    // The role changes before the agreement is signed, and the partner dashboard is remembered as
    // the place to go next.
    expect(useAuthStore.getState().postLoginRedirect).toEqual({ name: 'PartnerDashboard' });
    expect(account('buyer').role).toBe('DEALER');

    press('Switch to Personal Account');
    await expectAlert('Account updated');
    await waitFor(() => expect(getCurrentRouteName()).toBe('Home'));
    // The remembered dashboard belongs to the partner account, so switching back has to clear it
    // along with the role.
    expect(useAuthStore.getState().postLoginRedirect).toBeNull();
    expect(account('buyer').role).toBe('BUYER');
  });

  test('warns service providers before they create a partner account', async () => {
    // The user declines both warnings, so the role has to stay as it was.
    jest.mocked(confirm).mockResolvedValue(false);
    // Expects the total number of dialogs so far, so that the second route is shown to ask again
    // instead of passing on the first warning.
    const expectWarnings = (times: number) =>
      waitFor(() => {
        expect(confirm).toHaveBeenCalledTimes(times);
        expect(jest.mocked(confirm).mock.lastCall?.[0].message).toMatch(/you won’t get new jobs/);
      });
    await openSettings('provider', 'account');
    press('Create Partner Account');
    await expectWarnings(1);
    // The second route to a partner account, which has to give the same warning and stay where it
    // is when the user declines.
    await act(async () => navigateToTarget({ name: 'DealerOnboarding' }));
    fireEvent.press(await screen.findByRole('button', { name: 'CONTINUE' }));
    await expectWarnings(2);
    expect(getCurrentRouteName()).toBe('DealerOnboarding');
    expect(account('provider').role).toBe('CONTRACTOR');
  });

  test('a dealership owner can change back to a personal account', async () => {
    jest.mocked(confirm).mockResolvedValue(true);
    await openSettings('dealer', 'account');
    screen.getByRole('tab', { name: 'Business profile' });
    press('Switch to Personal Account');
    await expectAlert('Account updated');
    // The business section goes away with the dealer role, without the page being reopened.
    expect(screen.queryByRole('tab', { name: 'Business profile' })).toBeNull();
    button('Create Partner Account');
  });
});

describe('ReportProblemScreen', () => {
  const openReport = (params?: object) =>
    act(async () => navigateToTarget({ name: 'ReportProblem', params }));
  const choose = (name: string) => fireEvent.press(screen.getByRole('radio', { name }));

  /** Returns the latest report, as an administrator sees it. */
  async function getNewestReport() {
    // Replaces the current session with the administrator's, so call it when the test has finished
    // with its own user.
    await act(() => useAuthStore.getState().login('admin@velostra.test', 'velostra'));
    const { reports } = await getProblemReports();
    return reports[0]?.payload;
  }

  test('a guest can report a problem, and keeps the text if sending fails', async () => {
    await app.open('Login');
    await openReport();
    choose('Payments');
    // Outer spaces don't count: "nine char" has nine characters, which is too few for the button
    // to be enabled.
    type('What happened?', '  nine char  ');
    screen.getByText('9/2000');
    expect(button('Send report')).toBeDisabled();
    type('What happened?', ' The card form stayed empty. ');
    // Spaces alone count as no address, so the report must lack `contactEmail` altogether.
    type('Your email (optional)', '  ');

    app.devServer.faults.set({ failPaths: 'problem-report' });
    press('Send report');
    await screen.findByText('The dev server was asked to fail here.');
    // The form keeps the text as typed, outer spaces included; the report checked below has it
    // trimmed.
    expect(field('What happened?').props.value).toBe(' The card form stayed empty. ');

    app.devServer.faults.set();
    press('Send report');
    await screen.findByText('Thank you — report sent');
    screen.getByText('Our team has received your report and will look into it.');
    press('Done');
    await waitFor(() => expect(getCurrentRouteName()).toBe('Home'));
    const report = await getNewestReport();
    expect(report).toMatchObject({ category: 'payments', message: 'The card form stayed empty.' });
    expect(report).not.toHaveProperty('contactEmail');
    // The screen was opened without `fromScreen`, so the report has no `screen` key.
    expect(report).not.toHaveProperty('screen');
  });

  test('a signed-in user gets a reply by email, and the report names the previous screen', async () => {
    await app.open('Login');
    await act(() => useAuthStore.getState().login('buyer@velostra.test', 'velostra'));
    await openReport({ fromScreen: 'Settings' });
    choose('Something else');
    type('What happened?', 'My photo is upside down.');
    // The account's address is filled in as a suggestion. The user replaces it, and the report has
    // to carry the replacement.
    expect(field('Your email (optional)').props.value).toBe('buyer@velostra.test');
    type('Your email (optional)', 'home@example.co.uk');
    press('Send report');
    await screen.findByText(/We’ll reply by email/);
    expect(await getNewestReport()).toMatchObject({
      contactEmail: 'home@example.co.uk',
      screen: 'Settings',
    });
  });
});
