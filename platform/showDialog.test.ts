import { Alert, AppState, type AppStateStatus } from 'react-native';
import { showDialog } from './showDialog';

test('a question asked while another app is in front comes on return', async () => {
  const listen = jest.spyOn(AppState, 'addEventListener');
  const alert = jest.spyOn(Alert, 'alert').mockImplementation((_, __, buttons) => buttons?.[0]?.onPress?.());
  const ask = () => showDialog({ title: 'Connection problem', options: [{ label: 'OK', value: 'read' }] });
  // An iPhone with its notifications pulled down still shows it.
  jest.replaceProperty(AppState, 'currentState', 'inactive');
  expect(await ask()).toBe('read');

  alert.mockClear();
  jest.replaceProperty(AppState, 'currentState', 'background');
  const answer = ask();
  const change = listen.mock.calls[0]?.[1] as (state: AppStateStatus) => void;
  change('background');
  expect(alert).not.toHaveBeenCalled();
  change('active');
  expect(await answer).toBe('read');
});
