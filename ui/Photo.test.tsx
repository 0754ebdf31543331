import NetInfo, { type NetInfoState } from '@react-native-community/netinfo';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Image } from 'expo-image';
import { Photo } from './Photo';
import { PresentedProfileImage } from './PresentedProfileImage';

test.each([
  ['vehicle photo', Photo],
  ['portrait', PresentedProfileImage],
])('a %s that failed to load is loaded again when the device is back online', async (_, Picture) => {
  const listen = jest.mocked(NetInfo.addEventListener);
  const connect = (isConnected: boolean) =>
    act(async () => {
      for (const [listener] of listen.mock.calls) listener({ isConnected } as NetInfoState);
    });
  const images = () => screen.UNSAFE_queryAllByType(Image);
  render(<Picture uri="https://files.example/a.jpg" />);
  fireEvent(screen.UNSAFE_getByType(Image), 'error');
  await connect(false);
  expect(images()).toHaveLength(0);
  await connect(true);
  expect(images()).toHaveLength(1);
});
