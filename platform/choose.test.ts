import { Alert, AppState, type AppStateStatus, Platform } from 'react-native';
import { choose } from './choose';

test('on Android, a question asked while another app is in front comes on return', async () => {
  jest.replaceProperty(Platform, 'OS', 'android');
  jest.replaceProperty(AppState, 'currentState', 'background');
  const listen = jest.spyOn(AppState, 'addEventListener');
  const alert = jest.spyOn(Alert, 'alert').mockImplementation((_, __, buttons) => buttons?.[0]?.onPress?.());
  const answer = choose({ title: 'No answer', options: [{ label: 'OK', value: 'read' }] });
  const change = listen.mock.calls[0]?.[1] as (state: AppStateStatus) => void;
  change('background');
  expect(alert).not.toHaveBeenCalled();
  change('active');
  expect(await answer).toBe('read');
});
