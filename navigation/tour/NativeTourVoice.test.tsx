import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState as mockState } from 'react';
import { AppState } from 'react-native';
import { NativeTourVoice } from './NativeTourVoice';

/** The device's player, whose sounds load when the test says so. */
const mockPlayer = {
  addresses: [] as string[],
  settle: { loaded: () => {}, failed: () => {} },
  plays: false,
};

jest.mock('@/platform/audio', () => ({
  useSound() {
    const [status, setStatus] = mockState({ isLoaded: false, isPlaying: false });
    const say = (isPlaying: boolean) => {
      mockPlayer.plays = isPlaying;
      setStatus((old) => ({ ...old, isPlaying }));
    };
    return {
      ...status,
      load(url: string, { Authorization }: Record<string, string>) {
        mockPlayer.addresses.push(`${url.split('/').at(-1)} for ${Authorization}`);
        setStatus({ isLoaded: false, isPlaying: false });
        return new Promise<void>((resolve, reject) => {
          const loaded = () => {
            setStatus({ isLoaded: true, isPlaying: false });
            resolve();
          };
          mockPlayer.settle = { loaded, failed: () => reject(new Error()) };
        });
      },
      play: async () => say(true),
      pause: () => say(false),
    };
  },
}));
jest.mock('expo-crypto', () => ({
  CryptoDigestAlgorithm: {},
  digestStringAsync: async (_: unknown, text: string) => `digest-of-${text}`,
}));
const mockToken = jest.fn();
jest.mock('@/core/session/authClient', () => ({ getAccessToken: () => mockToken() }));

beforeEach(() => {
  mockPlayer.addresses = [];
  mockToken.mockResolvedValue('token');
});

const turn = (isOn: boolean) =>
  act(async () => fireEvent(screen.getByLabelText('Voice guidance'), 'valueChange', isOn));
const settle = (how: keyof typeof mockPlayer.settle) => act(async () => mockPlayer.settle[how]());
const press = (name: string) => act(async () => fireEvent.press(screen.getByRole('button', { name })));
const show = (text: string, ready = true) =>
  act(async () => screen.rerender(<NativeTourVoice {...{ text, ready }} />));

test('the voice follows the steps, and waits for their pages', async () => {
  render(<NativeTourVoice text="one" ready={false} />);
  await turn(true);
  screen.getByText('Waiting for the correct page.');
  expect(mockPlayer.addresses).toEqual([]);

  await show('one');
  screen.getByText('Preparing voice guidance…');
  expect(screen.getByRole('button', { name: 'Play voice' }).props.accessibilityState.disabled).toBe(true);
  const { loaded: lateForOne } = mockPlayer.settle;
  await show('two');
  await act(async () => lateForOne());
  expect(mockPlayer.plays).toBe(false);
  await settle('loaded');
  screen.getByText('Playing voice guidance.');
  expect(mockPlayer.addresses).toEqual(['digest-of-one for Bearer token', 'digest-of-two for Bearer token']);

  await press('Pause voice');
  screen.getByText('Natural British-English AI narration.');
  await press('Play voice');
  for (const [, listener] of jest.mocked(AppState.addEventListener).mock.calls) {
    await act(async () => listener('background'));
  }
  expect(mockPlayer.plays).toBe(false);
  await press('Play voice');
  await turn(false);
  expect(mockPlayer.plays).toBe(false);
});

test('a narration that can’t be had is asked for again', async () => {
  mockToken.mockResolvedValue(null);
  render(<NativeTourVoice text="one" />);
  await turn(true);
  screen.getByText('Audio could not start. You can still follow the text.');
  expect(mockPlayer.addresses).toEqual([]);

  mockToken.mockResolvedValue('token');
  await press('Try voice again');
  await settle('failed');
  await press('Try voice again');
  await settle('loaded');
  screen.getByText('Playing voice guidance.');
});

test('a sound that comes too late doesn’t start by itself', async () => {
  jest.useFakeTimers();
  render(<NativeTourVoice text="one" />);
  await turn(true);
  await act(() => jest.advanceTimersByTimeAsync(60_000));
  screen.getByText('Audio could not start. You can still follow the text.');
  await settle('loaded');
  expect(mockPlayer.plays).toBe(false);
  jest.useRealTimers();
});
