/*
 * Runs the notification list as a signed-in account with eight unread notifications, comparing the
 * screen with the records on the development server. One test follows unread notifications through
 * searching, opening and marking all as read, and the other covers the e-mail switch. Both make
 * chosen requests fail first or midway, to check what the page shows and keeps after a failure.
 * The dialog module is mocked so that its alerts can be inspected.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { navigationRef, openTarget } from '@/core/navigationRef';
import { accountByEmail } from '@/dev-server/accounts/records';
import { notificationsOf } from '@/dev-server/notifications/records';
import { alert } from '@/platform/dialog';
import { button, currentRoute, press, startApp } from '@/scripts/jest/openApp';

jest.mock('@/platform/dialog');

const app = startApp();
const account = () => accountByEmail(app.marketplace.world, 'rival@velostra.test');
const stored = () => notificationsOf(app.marketplace.world, account().id);
const unread = () => stored().filter(({ isRead }) => !isRead);

async function openList() {
  await app.open('Login');
  await act(() => app.useAuthStore.getState().login('rival@velostra.test', 'velostra'));
  await waitFor(() => expect(navigationRef.getRootState()?.routeNames).toContain('Main'));
  await act(async () => openTarget({ name: 'Notifications' }));
  await screen.findByText('8 unread');
}

test('finds what is unread behind the first page, and opens it', async () => {
  // Taken before the list opens and kept, because its isRead flag is checked further down, after
  // the row has been pressed.
  const [newest] = unread();
  await openList();
  // The first page has already loaded, so this failure hits the further page that the Unread
  // filter requests by itself.
  app.marketplace.faults.set({ failPaths: '^/notifications$' });
  fireEvent.press(screen.getByRole('tab', { name: 'Unread' }));
  await screen.findByText(/^Could not load older notifications/);
  expect(screen.queryByText("You're all caught up")).toBeNull();
  app.marketplace.faults.set();
  press('Try again');
  const rows = () => screen.queryAllByHintText('Unread');
  await waitFor(() => expect(rows()).toHaveLength(8));

  fireEvent.press(rows()[0] as Parameters<typeof fireEvent.press>[0]);
  await waitFor(() => expect(currentRoute()).not.toBe('Notifications'));
  await waitFor(() => expect(newest?.isRead).toBe(true));
  act(() => navigationRef.goBack());
  await screen.findByText('7 unread');

  app.marketplace.faults.set({ failPaths: 'read-all' });
  press('Mark all read');
  await waitFor(() =>
    expect(alert).toHaveBeenCalledWith({
      title: 'Unable to mark notifications read',
      message: 'Your notifications are unchanged. Please try again.',
    }),
  );
  // The failed request must leave the rows as they were: eight at first, less the one that was
  // opened.
  expect(rows()).toHaveLength(7);

  app.marketplace.faults.set();
  // The button is disabled while the action is still running, so wait before pressing it a second
  // time.
  await waitFor(() => expect(button('Mark all read')).toBeEnabled());
  press('Mark all read');
  await waitFor(() => expect(unread()).toEqual([]));
  expect((await screen.findAllByText("You're all caught up")).length).toBeGreaterThan(0);
});

test('the e-mail switch changes nothing else, and goes back when it can’t be saved', async () => {
  await openList();
  const email = () => screen.getByRole('switch', { name: 'Email notifications' });
  // Used after opening the page and again after saving, as the switch is disabled during both.
  const settled = () => waitFor(() => expect(email()).toHaveProp('disabled', false));
  await settled();
  // Changed after the page has loaded, so the save has to keep maxBudget and outbid, which the
  // page hasn't seen, and add just email.
  account().preferences = { maxBudget: 9000, notifications: { outbid: false } };
  fireEvent(email(), 'valueChange', false);
  await settled();
  expect(account().preferences).toEqual({ maxBudget: 9000, notifications: { outbid: false, email: false } });

  app.marketplace.faults.set({ failPaths: 'PATCH /users/me' });
  fireEvent(email(), 'valueChange', true);
  await waitFor(() =>
    expect(alert).toHaveBeenLastCalledWith(expect.objectContaining({ title: 'Preference not saved' })),
  );
  // The switch falls back to false, the last value that was saved.
  expect(email()).toHaveProp('value', false);
});
