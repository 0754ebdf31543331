/*
 * Checks that a conversation opens if the user is still on the same screen when the room arrives,
 * and not if they have moved on. The test resolves the room request by hand, which lets it
 * navigate while the request is pending.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render } from '@testing-library/react-native';
import { navigationRef } from '@/core/navigationRef';
import { createChatRoom } from '@/data/chat/chatApi';
import { openListingChat } from './openChat';

jest.mock('@/data/chat/chatApi', () => ({ createChatRoom: jest.fn() }));

const Root = createNativeStackNavigator();
const Stack = createNativeStackNavigator();
const Nothing = () => null;
const Main = () => (
  <Stack.Navigator>
    {['BuyerOffers', 'Messages', 'ChatScreen'].map((name) => (
      <Stack.Screen key={name} name={name} component={Nothing} />
    ))}
  </Stack.Navigator>
);

const getCurrentRoute = () => navigationRef.getCurrentRoute();

test('opens the conversation, unless the user has moved to another screen', async () => {
  // Each request stores its own resolver here, so `resolveRoom` has an effect only after
  // `openListingChat` has been called.
  let resolveRoom = (_: { id: string }) => {};
  jest.mocked(createChatRoom).mockImplementation(
    () =>
      new Promise((resolve) => {
        resolveRoom = resolve as typeof resolveRoom;
      }),
  );
  render(
    <NavigationContainer ref={navigationRef}>
      <Root.Navigator>
        <Root.Screen name="Main" component={Main} />
      </Root.Navigator>
    </NavigationContainer>,
  );

  let opening = openListingChat('seller', 'car');
  // Leaves `BuyerOffers`, the initial screen, before the room arrives.
  await act(async () => navigationRef.navigate('Messages'));
  await act(async () => resolveRoom({ id: 'room-1' }));
  await opening;
  expect(getCurrentRoute()?.name).toBe('Messages');

  // This time `Messages` is the starting screen, and it's still current when the room arrives.
  opening = openListingChat('seller', 'car');
  await act(async () => resolveRoom({ id: 'room-1' }));
  await opening;
  expect(getCurrentRoute()).toMatchObject({ name: 'ChatScreen', params: { threadId: 'room-1' } });
});
