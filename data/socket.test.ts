/*
 * Tests how a socket connects, receives events and recovers, against a local dev server that can
 * drop connections on demand. Sockets opened with `connect` are closed after each test, and spies
 * are restored, so neither reaches into the next one. Instead of waiting for a real minute or
 * network change, the tests pick the registered callbacks out of the mocked calls and run them by
 * hand.
 */
import NetInfo from '@react-native-community/netinfo';
import { waitFor } from '@testing-library/react-native';
import type { Socket } from 'socket.io-client';
import * as authClient from '@/core/session/authClient';
import { useAuthStore } from '@/core/session/authStore';
import type { DevServer } from '@/dev-server/devServer';
import { loginByEmail } from '@/dev-server/signIn/records';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import { connectSocket } from './socket';

let devServer: DevServer;
const disconnectFunctions: (() => void)[] = [];

/** Resolves once the socket is connected. */
const connect = (name: '/chat' | '/notifications') =>
  new Promise<Socket>((resolve) => {
    // `connectSocket` returns a function that disconnects, so the socket itself has to be taken
    // from this callback.
    const addListeners = (socket: Socket) => void socket.once('connect', () => resolve(socket));
    disconnectFunctions.push(connectSocket(name, addListeners));
  });

/**
 * Call this before the action that causes the event: one that has already been emitted isn't
 * reported again.
 */
const waitForEvent = (socket: Socket, name: string) =>
  new Promise<void>((resolve) => void socket.once(name, () => resolve()));

beforeAll(async () => {
  devServer = await startTestDevServer();
  await useAuthStore.getState().login('buyer@velostra.test', 'velostra');
});
afterEach(() => {
  // `splice(0)` empties the list as it returns the functions, so none is called again after a
  // later test.
  for (const close of disconnectFunctions.splice(0)) close();
  jest.restoreAllMocks();
});
afterAll(() => devServer.close());

test('receives each event once if two namespaces share a connection', async () => {
  await connect('/chat');
  const notifications = await connect('/notifications');
  const received = jest.fn();
  notifications.on('notification', received);
  const buyer = loginByEmail(devServer.state, 'buyer@velostra.test')?.id ?? '';
  // Events arrive in the order in which they were sent. Once "last" is here, a second copy of the
  // notification would have been counted, so no fixed waiting time is needed.
  const lastEvent = waitForEvent(notifications, 'last');
  devServer.state.sockets.emit('/notifications', [buyer], 'notification', {});
  devServer.state.sockets.emit('/notifications', [buyer], 'last', {});
  await lastEvent;
  expect(received).toHaveBeenCalledTimes(1);
});

test.each(['the network returns', 'a minute has passed'])(
  'a socket that has stopped retrying connects again when %s',
  async (trigger) => {
    const addConnectivityListener = jest.mocked(NetInfo.addEventListener);
    const intervals = jest.spyOn(globalThis, 'setInterval');
    const socket = await connect('/chat');
    const [reportConnectivity] = addConnectivityListener.mock.lastCall ?? [];
    // The callback is recognised by its delay alone. If the interval in `connectSocket` changes,
    // this finds nothing and the test can't trigger the reconnection.
    const [reconnect] = intervals.mock.calls.find(([, delay]) => delay === 60_000) ?? [];

    // Without attempts left, Socket.IO doesn't reconnect by itself after the drop, so the new
    // connection has to come from the trigger.
    socket.io.reconnectionAttempts(0);
    const disconnected = waitForEvent(socket, 'disconnect');
    devServer.faults.set({ dropSockets: true });
    await disconnected;
    const reconnected = waitForEvent(socket, 'connect');
    if (trigger === 'the network returns')
      reportConnectivity?.({ isConnected: true, isInternetReachable: true } as never);
    else reconnect?.();
    await reconnected;
    expect(socket.connected).toBe(true);
  },
);

test('disconnects at once when the device is offline, and reconnects when it is online', async () => {
  const addConnectivityListener = jest.mocked(NetInfo.addEventListener);
  const socket = await connect('/chat');
  const [reportConnectivity] = addConnectivityListener.mock.lastCall ?? [];
  reportConnectivity?.({ isConnected: false, isInternetReachable: false } as never);
  // Nothing is awaited before this check, so the disconnection must happen within the call above.
  expect(socket.connected).toBe(false);
  const reconnected = waitForEvent(socket, 'connect');
  reportConnectivity?.({ isConnected: true, isInternetReachable: true } as never);
  await reconnected;
});

test('tries again if the session can’t be renewed at the moment', async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  // Only the first attempt gets no token. The retry reaches the real function again.
  jest.spyOn(authClient, 'getAccessToken').mockResolvedValueOnce(null);
  const timers = jest.spyOn(globalThis, 'setTimeout');
  const connected = connect('/chat');
  const findRetry = () => timers.mock.calls.find(([, delay]) => delay === 60_000)?.[0] as () => void;
  // The retry is scheduled only after the token's promise has settled, so its timer doesn't exist
  // right away.
  await waitFor(() => expect(findRetry()).toBeDefined());
  findRetry()();
  expect((await connected).connected).toBe(true);
});
