/*
 * Checks when the back bar appears by rendering it inside real stack and tab navigators. The same
 * `Quote` component serves as a stack screen and as the root of a tab, so the outcomes differ only
 * through the navigation around it. Each test picks its starting history through `open`.
 */
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { render, screen, userEvent } from '@testing-library/react-native';
import { Text } from 'react-native';
import { ScreenBackBar } from './ScreenBackBar';

const Stack = createNativeStackNavigator();
const Tab = createBottomTabNavigator();

const Quote = () => (
  <>
    <ScreenBackBar title="Ask for a quote" />
    <Text>Which service?</Text>
  </>
);
const Tabs = () => (
  <Tab.Navigator screenOptions={{ headerShown: false }}>
    <Tab.Screen name="Sell" component={Quote} />
  </Tab.Navigator>
);

/**
 * Starts with the last route focused and the earlier ones beneath it. Two routes give index 1, so
 * there is one screen to go back to.
 */
const open = (routes: { name: string }[]) =>
  render(
    <NavigationContainer initialState={{ index: routes.length - 1, routes }}>
      <Stack.Navigator screenOptions={{ headerShown: false }}>
        <Stack.Screen name="Home">{() => <Text>Welcome</Text>}</Stack.Screen>
        <Stack.Screen name="Quote" component={Quote} />
        <Stack.Screen name="Tabs" component={Tabs} />
      </Stack.Navigator>
    </NavigationContainer>,
  );

test('a pushed screen shows its title and a Back button', async () => {
  open([{ name: 'Home' }, { name: 'Quote' }]);
  expect(screen.getByRole('heading', { name: 'Ask for a quote' })).toBeOnTheScreen();
  await userEvent.press(screen.getByRole('button', { name: 'Go back' }));
  // Going back removes the pushed screen, so its text is gone.
  expect(screen.queryByText('Which service?')).toBeNull();
});

test.each([
  ['the first screen', [{ name: 'Quote' }]],
  ['the root of a tab, even with a screen below the tabs', [{ name: 'Home' }, { name: 'Tabs' }]],
])('%s shows no bar', (_, routes) => {
  open(routes);
  // Proves that the screen itself has rendered. Otherwise the missing button below could just mean
  // an empty page.
  expect(screen.getByText('Which service?')).toBeOnTheScreen();
  expect(screen.queryByRole('button', { name: 'Go back' })).toBeNull();
});
