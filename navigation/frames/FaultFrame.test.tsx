import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { render, screen, userEvent } from '@testing-library/react-native';
import { Text } from 'react-native';
import { apiClient } from '@/core/requests/apiClient';
import { FaultFrame } from './FaultFrame';

jest.mock('@/core/requests/apiClient');

const Stack = createNativeStackNavigator();
let offers: string[] | null = null;
const Offers = () => <Text>{`${offers?.length ?? fail()} offers`}</Text>;
const fail = () => {
  throw new TypeError('offers is null');
};

test('a screen that throws leaves the top bar and a way to try again, and is reported once', async () => {
  const log = jest.spyOn(console, 'error').mockImplementation(() => {});
  render(
    <NavigationContainer>
      <Stack.Navigator
        screenLayout={({ route, children }) => <FaultFrame route={route}>{children}</FaultFrame>}
      >
        <Stack.Screen name="Offers" component={Offers} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  const user = userEvent.setup();
  expect(screen.getByRole('link', { name: 'Velostra home' })).toBeOnTheScreen();
  await user.press(screen.getByRole('button', { name: 'Try again' }));
  expect(screen.getByText('This page can’t be shown')).toBeOnTheScreen();

  offers = ['£4,000'];
  await user.press(screen.getByRole('button', { name: 'Try again' }));
  expect(screen.getByText('1 offers')).toBeOnTheScreen();
  log.mockRestore();

  const reports = jest.mocked(apiClient).mock.calls.filter(([path]) => path.endsWith('/problem-report'));
  expect(reports).toHaveLength(1);
  expect(JSON.parse(`${reports[0]?.[1]?.body}`)).toMatchObject({
    screen: 'Offers',
    message: expect.stringContaining('offers is null'),
  });
});
