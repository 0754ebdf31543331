import NetInfo from '@react-native-community/netinfo';
import type { Socket } from 'socket.io-client';
import { useAuthStore } from '@/core/session/authStore';
import type { DevServer } from '@/dev-server/devServer';
import { loginByEmail } from '@/dev-server/signIn/records';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import { connectSocket } from './socket';

let devServer: DevServer;
const opened: (() => void)[] = [];

/** Opens a channel, and gives it once it is connected. */
const open = (name: '/chat' | '/notifications') =>
  new Promise<Socket>((resolve) => {
    const listen = (channel: Socket) => void channel.once('connect', () => resolve(channel));
    opened.push(connectSocket(name, listen));
  });

const event = (channel: Socket, name: string) =>
  new Promise<void>((resolve) => void channel.once(name, () => resolve()));

beforeAll(async () => {
  devServer = await startTestDevServer();
  await useAuthStore.getState().login('buyer@velostra.test', 'velostra');
});
afterEach(() => {
  for (const close of opened.splice(0)) close();
  jest.restoreAllMocks();
});
afterAll(() => devServer.close());

test('a second channel on the open line hears everything once', async () => {
  await open('/chat');
  const notifications = await open('/notifications');
  const received = jest.fn();
  notifications.on('notification', received);
  const buyer = loginByEmail(devServer.state, 'buyer@velostra.test')?.id ?? '';
  const isTold = event(notifications, 'last');
  devServer.state.sockets.emit('/notifications', [buyer], 'notification', {});
  devServer.state.sockets.emit('/notifications', [buyer], 'last', {});
  await isTold;
  expect(received).toHaveBeenCalledTimes(1);
});

test.each(['the network returns', 'a minute has passed'])(
  'a client that gave up tries again when %s',
  async (sign) => {
    const reports = jest.mocked(NetInfo.addEventListener);
    const intervals = jest.spyOn(globalThis, 'setInterval');
    const channel = await open('/chat');
    const [report] = reports.mock.lastCall ?? [];
    const [wake] = intervals.mock.calls.find(([, delay]) => delay === 60_000) ?? [];

    channel.io.reconnectionAttempts(0);
    const isCut = event(channel, 'disconnect');
    devServer.faults.set({ dropLive: true });
    await isCut;
    const isBack = event(channel, 'connect');
    if (sign === 'the network returns') report?.({ isConnected: true, isInternetReachable: true } as never);
    else wake?.();
    await isBack;
    expect(channel.connected).toBe(true);
  },
);

test('without a network the socket is down at once, and with it back', async () => {
  const reports = jest.mocked(NetInfo.addEventListener);
  const channel = await open('/chat');
  const [report] = reports.mock.lastCall ?? [];
  report?.({ isConnected: false, isInternetReachable: false } as never);
  expect(channel.connected).toBe(false);
  const isBack = event(channel, 'connect');
  report?.({ isConnected: true, isInternetReachable: true } as never);
  await isBack;
});
