/*
 * Signs in a buyer, opens the notification settings through the app's navigation and checks what
 * ends up in the account record on the development server. The account helper looks that record up
 * again on each use, so a test can change it as another device would and then compare the result
 * after saving. Faults set on the marketplace make chosen requests fail until they are cleared.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { navigationRef, openTarget } from '@/core/navigationRef';
import { accountByEmail } from '@/dev-server/accounts/records';
import { button, currentRoute, press, startApp } from '@/scripts/jest/openApp';

const app = startApp();
const account = () => accountByEmail(app.marketplace.world, 'buyer@velostra.test');
const turn = (name: string, on: boolean) =>
  fireEvent(screen.getByRole('switch', { name }), 'valueChange', on);
/**
 * Waits until Save can be pressed again, which marks the end of a save whether it succeeded or
 * failed.
 */
const saved = () => waitFor(() => expect(button('Save')).toBeEnabled());

async function openSettings() {
  await app.open('Login');
  await act(() => app.useAuthStore.getState().login('buyer@velostra.test', 'velostra'));
  await waitFor(() => expect(navigationRef.getRootState()?.routeNames).toContain('Main'));
  await act(async () => openTarget({ name: 'NotificationSettings' }));
}

test('saves what was changed in both views, and nothing else', async () => {
  await openSettings();
  await screen.findByText('Outbid alerts');
  turn('Outbid alerts', false);
  press('Delivery & quiet hours, Manage push, email and quiet hours');
  press('FROM: 22:00');
  press('Go back');
  expect(screen.getByRole('switch', { name: 'Outbid alerts' })).toHaveProp('value', false);

  app.marketplace.faults.set({ failPaths: 'PATCH /users/me' });
  press('Save');
  await saved();
  app.marketplace.faults.set();
  // Another phone has been quicker.
  account().preferences = { notifications: { winning: false, sound: 'horn' } };
  press('Save');
  await saved();
  // The edits from both views outlive the failed save and are added to what the account holds by
  // now: winning and sound come from the other phone, outbid and quietStart from this page.
  expect(account().preferences).toEqual({
    notifications: { winning: false, sound: 'horn', outbid: false, quietStart: '23:00' },
  });

  // What has been saved once isn't sent again.
  account().preferences = {};
  // With the stored preferences emptied, an outbid or quietStart that was sent again would show up
  // in the result.
  turn('Offer declined', true);
  press('Save');
  await saved();
  expect(account().preferences).toEqual({ notifications: { offerDeclined: true } });
});

test('settings that can’t be read can’t be saved over, and the page can be left', async () => {
  // A list in place of an object of settings makes loading fail.
  account().preferences = { notifications: ['outbid'] };
  await openSettings();
  await screen.findByText('Could not load your saved notification settings. No changes have been made.');
  expect(screen.queryByRole('button', { name: 'Save' })).toBeNull();
  press('Go back');
  await waitFor(() => expect(currentRoute()).not.toBe('NotificationSettings'));
});
