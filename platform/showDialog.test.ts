/*
 * Checks that a dialog opens at once while the app is inactive, but waits for `active` if the app
 * is in the background. The mocked alert presses its first button, so a dialog resolves as soon as
 * it opens.
 */
import { Alert, AppState, type AppStateStatus } from 'react-native';
import { showDialog } from './showDialog';

test('shows a dialog when the app returns to the foreground', async () => {
  const listen = jest.spyOn(AppState, 'addEventListener');
  const alert = jest.spyOn(Alert, 'alert').mockImplementation((_, __, buttons) => buttons?.[0]?.onPress?.());
  const ask = () => showDialog({ title: 'Connection problem', options: [{ label: 'OK', value: 'read' }] });
  // While the notifications are pulled down, iOS reports "inactive" but still shows dialogs.
  jest.replaceProperty(AppState, 'currentState', 'inactive');
  expect(await ask()).toBe('read');

  // Forgets the call made above but keeps the mocked button press.
  alert.mockClear();
  jest.replaceProperty(AppState, 'currentState', 'background');
  const answer = ask();
  // Index 0 is the first listener since the spy began, so the inactive case must not have added
  // one.
  const change = listen.mock.calls[0]?.[1] as (state: AppStateStatus) => void;
  change('background');
  expect(alert).not.toHaveBeenCalled();
  change('active');
  expect(await answer).toBe('read');
});
