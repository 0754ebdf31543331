/*
 * Checks the step to the next hour, the defaults for malformed settings, and that saving one
 * setting doesn't lose others. The request functions are mocked, so nothing is sent.
 */
import { request, send } from '@/core/requests/request';
import { nextHour, parsePreferences, savePreferences } from './notificationPreferences';

jest.mock('@/core/requests/request');

test.each([
  ['22:00', '23:00'],
  ['23:00', '00:00'],
  ['22:30', '00:00'],
])('the hour after %s is %s', (before, after) => expect(nextHour(before)).toBe(after));

test('uses the default for a stored value of the wrong type', () => {
  expect(parsePreferences({ outbid: 'no', muteAll: true, quietStart: '22:30', sound: 'horn' })).toMatchObject(
    {
      outbid: true,
      muteAll: true,
      quietStart: '22:30',
    },
  );
});

test('saving one switch keeps the other stored settings', async () => {
  // `sound` isn't a setting that the app knows. It must still be sent back, because the server
  // might replace the settings as a whole.
  const notifications = { muteAll: true, sound: 'horn', email: true };
  jest.mocked(request).mockResolvedValue({ preferences: { notifications } });
  await savePreferences({ email: false });
  expect(send).toHaveBeenCalledWith('PATCH', '/users/me', {
    preferences: { notifications: { ...notifications, email: false } },
  });
});
