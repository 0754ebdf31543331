import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState as mockState } from 'react';
import { AppState } from 'react-native';
import { NativeTourVoice } from './NativeTourVoice';

/** A fake audio player. The test decides when a sound has loaded. */
const mockPlayer = {
  requests: [] as string[],
  resolveLoad: { loaded: () => {}, failed: () => {} },
  isPlaying: false,
};

jest.mock('@/platform/audio', () => ({
  useSound() {
    const [status, setStatus] = mockState({ isLoaded: false, isPlaying: false });
    const setPlaying = (isPlaying: boolean) => {
      mockPlayer.isPlaying = isPlaying;
      setStatus((old) => ({ ...old, isPlaying }));
    };
    return {
      ...status,
      load(url: string, { Authorization }: Record<string, string>) {
        mockPlayer.requests.push(`${url.split('/').at(-1)} for ${Authorization}`);
        setStatus({ isLoaded: false, isPlaying: false });
        return new Promise<void>((resolve, reject) => {
          const loaded = () => {
            setStatus({ isLoaded: true, isPlaying: false });
            resolve();
          };
          mockPlayer.resolveLoad = { loaded, failed: () => reject(new Error()) };
        });
      },
      play: async () => setPlaying(true),
      pause: () => setPlaying(false),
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
  mockPlayer.requests = [];
  mockToken.mockResolvedValue('token');
});

const toggleVoice = (isOn: boolean) =>
  act(async () => fireEvent(screen.getByLabelText('Voice guidance'), 'valueChange', isOn));
const resolveLoad = (result: keyof typeof mockPlayer.resolveLoad) =>
  act(async () => mockPlayer.resolveLoad[result]());
const press = (name: string) => act(async () => fireEvent.press(screen.getByRole('button', { name })));
const showText = (text: string, ready = true) =>
  act(async () => screen.rerender(<NativeTourVoice {...{ text, ready }} />));

test('the voice reads a step as soon as its screen is open', async () => {
  render(<NativeTourVoice text="one" ready={false} />);
  await toggleVoice(true);
  screen.getByText('Waiting for the correct page.');
  expect(mockPlayer.requests).toEqual([]);

  await showText('one');
  screen.getByText('Preparing voice guidance…');
  expect(screen.getByRole('button', { name: 'Play voice' }).props.accessibilityState.disabled).toBe(true);
  const { loaded: loadFirstText } = mockPlayer.resolveLoad;
  await showText('two');
  await act(async () => loadFirstText());
  expect(mockPlayer.isPlaying).toBe(false);
  await resolveLoad('loaded');
  screen.getByText('Playing voice guidance.');
  expect(mockPlayer.requests).toEqual(['digest-of-one for Bearer token', 'digest-of-two for Bearer token']);

  await press('Pause voice');
  screen.getByText('Natural British-English AI narration.');
  await press('Play voice');
  for (const [, listener] of jest.mocked(AppState.addEventListener).mock.calls) {
    await act(async () => listener('background'));
  }
  expect(mockPlayer.isPlaying).toBe(false);
  await press('Play voice');
  await toggleVoice(false);
  expect(mockPlayer.isPlaying).toBe(false);
});

test('a narration that couldn’t be loaded is requested again', async () => {
  mockToken.mockResolvedValue(null);
  render(<NativeTourVoice text="one" />);
  await toggleVoice(true);
  screen.getByText('Audio could not start. You can still follow the text.');
  expect(mockPlayer.requests).toEqual([]);

  mockToken.mockResolvedValue('token');
  await press('Try voice again');
  await resolveLoad('failed');
  await press('Try voice again');
  await resolveLoad('loaded');
  screen.getByText('Playing voice guidance.');
});

test('a sound that loads after the timeout doesn’t start to play', async () => {
  jest.useFakeTimers();
  render(<NativeTourVoice text="one" />);
  await toggleVoice(true);
  await act(() => jest.advanceTimersByTimeAsync(60_000));
  screen.getByText('Audio could not start. You can still follow the text.');
  await resolveLoad('loaded');
  expect(mockPlayer.isPlaying).toBe(false);
  jest.useRealTimers();
});
