/*
 * Drives the chat, the notification list and the notification settings against a dev server whose
 * state the tests can reach directly. A test signs in through the auth store, moves by navigation
 * targets, presses what is on the screen and compares the result with the server's records. Those
 * records are live objects, so a test can also change a payment or a preference behind the app's
 * back and expect the app to pick it up. Faults set on the server make chosen requests fail, and
 * they are set after sign-in so that they hit the screen being tested.
 */
import { randomUUID } from 'node:crypto';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { navigateToTarget, navigationRef, type RouteTarget } from '@/core/navigationRef';
import { useAuthStore } from '@/core/session/authStore';
import { accountByEmail } from '@/dev-server/accounts/records';
import type { SampleEmail } from '@/dev-server/accounts/sample';
import { updateAuctionStatuses } from '@/dev-server/auctions/ending';
import { auctionOf } from '@/dev-server/auctions/records';
import { chatReportsIn, newMessage, type Room, roomsIn, roomsOf } from '@/dev-server/chat/records';
import { dealershipsIn } from '@/dev-server/dealerships/records';
import type { ServerState } from '@/dev-server/kit/serverState';
import { daysAgo } from '@/dev-server/kit/time';
import { type Lead, leadsOf } from '@/dev-server/leads/records';
import { listingsIn } from '@/dev-server/listings/records';
import { notificationsOf, notify } from '@/dev-server/notifications/records';
import { type Offer, offersIn } from '@/dev-server/offers/records';
import { getUpToDateJobs } from '@/dev-server/services/jobs';
import type { ServiceJob } from '@/dev-server/services/records';
import { accountIdOf, createApiClient } from '@/dev-server/testClient';
import { announce } from '@/platform/announce';
import { alert, confirm } from '@/platform/dialog';
import { showDialog } from '@/platform/showDialog';
import { button, field, getCurrentRouteName, press, setUpApp, type } from '@/scripts/jest/openApp';
import { defaultPreferences } from './notifications/notificationPreferences';

// Jest hoists these calls above the imports, so the screens get the mocks too. The tests queue the
// answers for the dialogs and read the calls to alert and announce.
jest.mock('@/platform/announce');
jest.mock('@/platform/showDialog');
jest.mock('@/platform/dialog');

const app = setUpApp();

describe('ChatScreen', () => {
  // Looks through the first account's rooms and returns the server's own record, so a test can
  // watch it for new messages or change it. It throws when there is no such room, which makes a
  // change in the sample data fail with a clear message.
  const findRoom = (one: SampleEmail, other: SampleEmail): Room => {
    const room = roomsOf(app.devServer.state, accountIdOf(app.devServer, one)).find(({ memberIds }) =>
      memberIds.includes(accountIdOf(app.devServer, other)),
    );
    if (!room) throw new Error(`${one} and ${other} have no conversation`);
    return room;
  };

  // Logs in through the store instead of the form, then waits until the navigator knows the Main
  // route. Without that wait, a test could navigate to a screen for signed-in users before its
  // route exists.
  async function signIn(email: SampleEmail) {
    await app.open('Login');
    await act(() => useAuthStore.getState().login(email, 'velostra'));
    await waitFor(() => expect(navigationRef.getRootState()?.routeNames).toContain('Main'));
  }
  const openRoom = (threadId: string) =>
    act(async () => navigateToTarget({ name: 'ChatScreen', params: { threadId } }));

  test('each conversation keeps its own messages and draft', async () => {
    await signIn('buyer@velostra.test');
    const [seller, dealer] = [
      findRoom('buyer@velostra.test', 'seller@velostra.test'),
      findRoom('buyer@velostra.test', 'dealer@velostra.test'),
    ];
    await openRoom(seller.id);
    await screen.findByText('Callum Fraser');
    await waitFor(() => expect(field('Message')).toBeTruthy());
    // This draft is never sent. It must be absent from the dealer's conversation and back in the
    // field on return to the seller's.
    type('Message', 'Could you');

    await openRoom(dealer.id);
    await screen.findByText('Priya Nair');
    expect(field('Message').props.value).toBe('');
    type('Message', 'Friday at nine it is');
    press('Send message');
    await waitFor(() => expect(dealer.messages.at(-1)?.content).toBe('Friday at nine it is'));

    await openRoom(seller.id);
    await screen.findByText('Callum Fraser');
    expect(field('Message').props.value).toBe('Could you');
    expect(screen.queryByText('Friday at nine it is')).toBeNull();
  });

  test('a failed load is not shown as an empty or missing conversation', async () => {
    for (const kind of ['error', 'warn'] as const) jest.spyOn(console, kind).mockImplementation();
    await signIn('buyer@velostra.test');
    const { id, messages } = findRoom('buyer@velostra.test', 'seller@velostra.test');
    // The pattern fails both the list of rooms and the messages of a room. While the rooms can't
    // be loaded, the app can't know that the room is missing, so it has to offer a retry instead
    // of saying so.
    app.devServer.faults.set({ failPaths: '^/chat/rooms$|/messages$' });
    await openRoom('unknown');
    await screen.findByText('Try again');
    expect(screen.queryByText('Conversation not found')).toBeNull();

    // Now the rooms load and just the messages fail. The retry can therefore establish that there
    // is no room called "unknown", while the real room opened next must show an error and not pass
    // for an empty conversation.
    app.devServer.faults.set({ failPaths: '/messages$' });
    press('Try again');
    await screen.findByText('Conversation not found');
    await openRoom(id);
    await screen.findByText('Try again');
    expect(screen.queryByText('No messages yet')).toBeNull();

    // Called without arguments, set clears the faults, so the next retry can succeed.
    app.devServer.faults.set();
    press('Try again');
    await screen.findByText(messages.at(-1)?.content ?? '');
  });

  test('a dealership’s staff can message the seller once the buyer fee is paid', async () => {
    const { listingId } = findRoom('dealer@velostra.test', 'seller@velostra.test');
    const auction = auctionOf(app.devServer.state, listingId ?? '');
    const asStaff = createApiClient(app.devServer, 'staff@velostra.test');
    const seller = accountIdOf(app.devServer, 'seller@velostra.test');
    // Opens the staff member's own conversation with the seller through the API, about the same
    // listing as the dealer's. The unpaid fee of that listing's auction must lock it as well.
    const { data } = await asStaff('/chat/rooms', { body: { participantId: seller, listingId } });
    await signIn('staff@velostra.test');
    await openRoom(data.id);
    await screen.findByText('£125 Buyer Fee Due');
    expect(screen.queryByLabelText('Message')).toBeNull();
    press('PAY £125 VIA STRIPE');
    // The payment isn't played through. It is enough that the button leads to the purchase of the
    // right auction.
    expect(navigationRef.getCurrentRoute()).toMatchObject({
      name: 'PurchaseFlow',
      params: { auctionId: auction?.id },
    });
    await act(async () => app.goBack());

    // Stands for the payment. The screen learns of it through the refresh button pressed next.
    if (auction) auction.buyerFeePaid = true;
    press("I've paid, refresh chat");
    await screen.findByLabelText('Message');
  });

  test('the conversation unlocks automatically once the buyer fee is paid', async () => {
    // The spy has to be in place before the conversation opens, or it would miss the interval that
    // is set then.
    const setIntervalSpy = jest.spyOn(globalThis, 'setInterval');
    const { id, listingId, messages } = findRoom('dealer@velostra.test', 'seller@velostra.test');
    await signIn('dealer@velostra.test');
    await openRoom(id);
    await screen.findByText('£125 Buyer Fee Due');
    Object.assign(auctionOf(app.devServer.state, listingId ?? '') ?? {}, { buyerFeePaid: true });
    // Picks the latest interval of 30,000 ms, which is 30 seconds, and runs its callback by hand,
    // so the test doesn't have to wait for the timer.
    const check = setIntervalSpy.mock.calls.findLast(([, wait]) => wait === 30_000)?.[0];
    await act(async () => check?.());
    await screen.findByLabelText('Message');
    // Unlocking also has to count as seeing the newest message: it becomes read on the server, and
    // its text appears.
    await waitFor(() => expect(messages.at(-1)?.isRead).toBe(true));
    await screen.findByText(messages.at(-1)?.content ?? '');
  });

  test('shows no placeholders for hidden messages after the payment deadline has passed', async () => {
    const { state } = app.devServer;
    const room = findRoom('dealer@velostra.test', 'seller@velostra.test');
    const senderId = accountIdOf(app.devServer, 'dealer@velostra.test');
    // Messages run from oldest to newest, so one from four days ago goes to the front. It is the
    // dealer's own, which lets the test tell it apart from the seller's hidden ones.
    room.messages.unshift(newMessage({ senderId, content: 'Is it still for sale?', createdAt: daysAgo(4) }));
    await signIn('dealer@velostra.test');
    await openRoom(room.id);
    await screen.findByText('£125 Buyer Fee Due');
    // Leaves the conversation before the deadline changes, so that it is opened anew from the list
    // afterwards.
    await act(async () => app.goBack());

    // Moves the deadline to zero days ago and has the server update the auction statuses, since
    // changing the date alone doesn't run that step.
    Object.assign(auctionOf(state, room.listingId ?? '') ?? {}, { buyerFeeDeadlineAt: daysAgo(0) });
    updateAuctionStatuses(state);
    await act(async () => navigateToTarget({ name: 'Messages' }));
    // The press lands on the conversation's row in the list, which now shows the dealer's own
    // message as its text.
    fireEvent.press(await screen.findByText('Is it still for sale?'));
    await screen.findByLabelText('You: Is it still for sale?');
    expect(screen.queryByText('Pay the buyer fee to read this.')).toBeNull();
  });

  test('tells customers to start a new conversation if their contact has left the dealership', async () => {
    const { state } = app.devServer;
    // The names are mapped in order, so the three ids match the variables on the left.
    const [buyer, dealer, staff] = (['buyer', 'dealer', 'staff'] as const).map((name) =>
      accountIdOf(app.devServer, `${name}@velostra.test`),
    );
    const car = [...listingsIn(state).values()].find(
      ({ sellerId, status, type }) => sellerId === dealer && status === 'ACTIVE' && type === 'CLASSIFIED',
    );
    const body = { participantId: buyer, listingId: car?.id };
    const { data } = await createApiClient(app.devServer, 'staff@velostra.test')('/chat/rooms', { body });
    // Dealerships are keyed by the dealer's account id. The staff member is removed after the room
    // was created, which leaves the buyer with a room whose contact no longer belongs to the
    // dealership.
    const dealership = dealershipsIn(state).get(dealer ?? '');
    if (dealership) dealership.staff = dealership.staff.filter(({ userId }) => userId !== staff);

    jest.spyOn(console, 'warn').mockImplementation();
    await signIn('buyer@velostra.test');
    await openRoom(data.id);
    // The field is still offered at this point. The buyer learns that the conversation has ended
    // from the failed message.
    await screen.findByLabelText('Message');
    type('Message', 'When may I come?');
    press('Send message');
    await screen.findByText(
      'Not sent · This conversation has ended. Start a new one from the vehicle, offer or service page.',
    );
  });

  test('tells screen readers who wrote each message, and announces new and failed ones', async () => {
    const room = findRoom('buyer@velostra.test', 'seller@velostra.test');
    const newest = room.messages.at(-1)?.content;
    await signIn('buyer@velostra.test');
    await openRoom(room.id);
    await screen.findByLabelText('Message');
    type('Message', 'Is Friday any good?');
    press('Send message');
    await screen.findByLabelText('You: Is Friday any good?');
    // The seller writes through a client of their own, so the message reaches the buyer's open
    // screen from the server.
    const body = { content: 'Friday it is', clientMessageId: randomUUID() };
    await createApiClient(app.devServer, 'seller@velostra.test')(`/chat/rooms/${room.id}/messages`, {
      body,
    });
    await screen.findByLabelText('Callum: Friday it is');
    expect(announce).toHaveBeenCalledWith('Callum: Friday it is');
    // Announcements are for messages that arrive while the conversation is open. The one that was
    // already the newest on opening must not be read out.
    expect(announce).not.toHaveBeenCalledWith(expect.stringContaining(newest ?? ''));

    jest.spyOn(console, 'warn').mockImplementation();
    // Sockets and message requests fail together, so the message can't get through either way.
    app.devServer.faults.set({ socketsDown: true, failPaths: '/messages$' });
    type('Message', 'See you then');
    press('Send message');
    await screen.findByText('Not sent · Tap to retry');
    expect(announce).toHaveBeenLastCalledWith('Message not sent');
  });

  test('marks messages as read only when the user sees them', async () => {
    const room = findRoom('dealer@velostra.test', 'seller@velostra.test');
    const auction = auctionOf(app.devServer.state, room.listingId ?? '');
    // A function, because the newest message is a different one once the seller has written again.
    const newest = () => room.messages.at(-1);
    await signIn('dealer@velostra.test');
    await openRoom(room.id);
    await screen.findByText('£125 Buyer Fee Due');
    // The screen is open but the fee hides the message, so opening the conversation must not mark
    // it as read.
    expect(newest()?.isRead).toBe(false);
    if (auction) auction.buyerFeePaid = true;

    // The socket and a request both mark messages as read. Each must work while the other fails.
    app.devServer.faults.set({ failPaths: '/read$' });
    // Returning to the screen, for example after the payment, unlocks the conversation.
    await act(async () => navigateToTarget({ name: 'Notifications' }));
    // The fee is paid by now, but the conversation is behind another screen, so the message stays
    // unread until the user returns.
    expect(newest()?.isRead).toBe(false);
    await act(async () => app.goBack());
    await screen.findByLabelText('Message');
    // Requests to /read are failing here, so it is the socket that has to mark the message.
    await waitFor(() => expect(newest()?.isRead).toBe(true));

    await act(async () => navigateToTarget({ name: 'Notifications' }));
    const body = { content: 'When do you come?', clientMessageId: randomUUID() };
    await createApiClient(app.devServer, 'seller@velostra.test')(`/chat/rooms/${room.id}/messages`, {
      body,
    });
    // The conversation stays mounted behind the notifications and receives the message there,
    // which is why hidden elements are included in the search. Arriving on a covered screen
    // doesn't count as being seen.
    await screen.findByText('When do you come?', { includeHiddenElements: true });
    expect(newest()).toMatchObject({ content: 'When do you come?', isRead: false });
    // Turns the fault around: the socket is down and /read works again, so this time the request
    // has to mark the message.
    app.devServer.faults.set({ socketsDown: true });
    await act(async () => app.goBack());
    await waitFor(() => expect(newest()?.isRead).toBe(true));
  });

  test('reports a message, and blocks and unblocks a conversation after confirmation', async () => {
    const { state } = app.devServer;
    const buyer = accountIdOf(app.devServer, 'buyer@velostra.test');
    const room = findRoom('buyer@velostra.test', 'seller@velostra.test');
    const asSeller = createApiClient(app.devServer, 'seller@velostra.test');
    // Returns the response status, so that the same helper can deliver the message to report and
    // later show whether a block stops the seller from writing.
    const sendAsSeller = async () => {
      const body = { content: 'Pay me a deposit', clientMessageId: randomUUID() };
      return (await asSeller(`/chat/rooms/${room.id}/messages`, { body })).status;
    };
    // Empties the room, so the seller's message is the only one to report and is found at index 0
    // afterwards.
    room.messages = [];
    await sendAsSeller();
    await signIn('buyer@velostra.test');
    await openRoom(room.id);
    await screen.findByText('Pay me a deposit');

    press('Report this message');
    fireEvent.press(await screen.findByRole('radio', { name: 'Scam or fraud' }));
    // The space at the end is deliberate: the stored details must come out trimmed, as "He wants
    // £500".
    type('Additional details (optional)', 'He wants £500 ');
    press('Submit message report');
    await screen.findByText('Reported');
    const report = { messageId: room.messages[0]?.id, reporterId: buyer };
    expect(chatReportsIn(state)).toEqual([
      { id: expect.any(String), ...report, reason: 'SCAM_FRAUD', details: 'He wants £500' },
    ]);

    // The order matters, because unblocking starts from the block that the first row leaves
    // behind. The last field is the status the seller gets when writing afterwards: 403 while
    // blocked, 200 once unblocked.
    const changes = [
      { name: 'Block conversation', before: [], after: [buyer], sending: 403 },
      { name: 'Unblock conversation', before: [buyer], after: [], sending: 200 },
    ];
    for (const { name, before, after, sending } of changes) {
      await waitFor(() => expect(button(name)).toBeEnabled());
      // The first answer declines, which must leave blockedBy as it was. The second one accepts
      // and lets the change through.
      jest.mocked(confirm).mockResolvedValueOnce(false);
      await act(async () => press(name));
      // The button would be disabled during a request.
      expect(button(name)).toBeEnabled();
      expect(room.blockedBy).toEqual(before);
      jest.mocked(confirm).mockResolvedValueOnce(true);
      press(name);
      await waitFor(() => expect(room.blockedBy).toEqual(after));
      expect(await act(sendAsSeller)).toBe(sending);
    }
  });

  test('pauses and resumes automated replies', async () => {
    const room = findRoom('buyer@velostra.test', 'admin@velostra.test');
    await signIn('buyer@velostra.test');
    await openRoom(room.id);
    // Each row pairs the answer of the mocked menu with the state it must leave. The rows build on
    // each other: cancelling keeps null, the first toggle stores a time, and the second clears it
    // again.
    for (const [choice, pausedAt] of [
      ['cancel', null],
      ['toggle', expect.any(String)],
      ['toggle', null],
    ]) {
      await waitFor(() => expect(button('Quillo support menu')).toBeEnabled());
      jest.mocked(showDialog).mockResolvedValueOnce(choice);
      await act(async () => press('Quillo support menu'));
      await waitFor(() => expect(room.aiPausedAt).toEqual(pausedAt));
    }
  });

  // What a plan hands to the test: the screen to start from, the buttons to press there in turn,
  // the account expected on the other side, and the fields that the new room must have.
  type ConversationStart = { from: RouteTarget; buttons: string[]; with: string | null; room: Partial<Room> };
  // Serves both sides of the same job, the customer's test and the provider's. The cast hides a
  // missing job from the compiler, and the plans would then throw when they take the job apart.
  const findJob = (state: ServerState, customer: string) =>
    [...getUpToDateJobs(state).values()].find(
      ({ customerId, status }) => customerId === customer && status === 'IN_PROGRESS',
    ) as ServiceJob;

  // The plans are functions because the server's state and the account ids can be read only while
  // a test runs, not when this table is built.
  test.each<[string, SampleEmail, (state: ServerState, userId: string) => ConversationStart]>([
    [
      'the seller of a car',
      'buyer@velostra.test',
      (state, userId) => {
        const isAgreed = ({ buyerId, status }: Offer) => buyerId === userId && status === 'ACCEPTED';
        const offer = offersIn(state).find(isAgreed) as Offer;
        // Replaces the contents of the server's array in place with the one accepted offer, so
        // that the page has a single "Message Seller" button to find.
        offersIn(state).splice(0, Infinity, offer);
        const { listingId } = offer;
        return {
          from: { name: 'BuyerOffers', params: { view: 'accepted' } },
          buttons: ['Message Seller'],
          with: listingsIn(state).get(listingId)?.sellerId ?? null,
          room: { context: 'LISTING', listingId },
        };
      },
    ],
    [
      'a customer',
      'dealer@velostra.test',
      (state, userId) => {
        // Not every lead need have a buyerId, and without one there is no account to write to, so
        // the search skips such leads.
        const { buyerId, buyerName, vehicle } = leadsOf(state, userId).find(({ buyerId }) => buyerId) as Lead;
        return {
          from: { name: 'DealerLeads' },
          buttons: [`Open customer ${buyerName}`, 'Message Customer'],
          with: buyerId,
          room: { context: 'LISTING', listingId: vehicle?.id },
        };
      },
    ],
    [
      'the provider of a service',
      'buyer@velostra.test',
      (state, userId) => {
        const { id: jobId, providerId } = findJob(state, userId);
        return {
          from: { name: 'CustomerServiceJobDetail', params: { jobId } },
          buttons: ['MESSAGE'],
          with: providerId,
          room: { context: 'SERVICE_JOB', jobId },
        };
      },
    ],
    [
      'the customer of a service',
      'provider@velostra.test',
      (state) => {
        // The job is looked up by its customer although the provider signs in. The test relies on
        // the sample data giving that job to this provider.
        const { id: jobId, customerId } = findJob(state, accountIdOf(app.devServer, 'buyer@velostra.test'));
        return {
          from: { name: 'ProviderJobDetail', params: { jobId } },
          buttons: ['MESSAGE CUSTOMER'],
          with: customerId,
          room: { context: 'SERVICE_JOB', jobId },
        };
      },
    ],
    [
      'Velostra’s support',
      'seller@velostra.test',
      () => ({
        from: { name: 'Settings' },
        buttons: ['Contact Support'],
        with: accountIdOf(app.devServer, 'admin@velostra.test'),
        room: { context: 'SUPPORT' },
      }),
    ],
  ])('starts a conversation with %s', async (_, email, plan) => {
    const { state } = app.devServer;
    const userId = accountIdOf(app.devServer, email);
    const { from, buttons, with: other, room } = plan(state, userId);
    // Empties the server's array in place. An old room between the same two accounts could
    // otherwise be mistaken for the new one.
    roomsIn(state).length = 0;
    await signIn(email);
    await act(async () => navigateToTarget(from));
    // The buttons are awaited one by one, since a later one may appear only after the earlier
    // press has opened something.
    for (const name of buttons) fireEvent.press(await screen.findByRole('button', { name }));
    const expectedRoom = expect.objectContaining({
      ...room,
      memberIds: expect.arrayContaining([userId, other]),
    });
    // Comparing the whole list also catches a second room created by the same press.
    await waitFor(() => expect(roomsIn(state)).toEqual([expectedRoom]));
    await screen.findByLabelText('Message');
    expect(navigationRef.getCurrentRoute()?.params).toEqual({ threadId: roomsIn(state)[0]?.id });
  });
});

describe('NotificationsScreen', () => {
  const getAccount = () => accountByEmail(app.devServer.state, 'rival@velostra.test');
  const getStored = () => notificationsOf(app.devServer.state, getAccount().id);
  const getUnread = () => getStored().filter(({ isRead }) => !isRead);

  // Signs in first and sets the faults after that, because a pattern such as "GET /users/me" could
  // break more than the notifications page. Without a fault it also waits for the sample account's
  // 8 unread notifications, so the test starts from a loaded page.
  async function openList(failPaths?: string) {
    await app.open('Login');
    await act(() => useAuthStore.getState().login('rival@velostra.test', 'velostra'));
    await waitFor(() => expect(navigationRef.getRootState()?.routeNames).toContain('Main'));
    app.devServer.faults.set({ failPaths });
    await act(async () => navigateToTarget({ name: 'Notifications' }));
    if (!failPaths) await screen.findByText('8 unread');
  }

  test('"Try again" reloads the whole page', async () => {
    await openList('^/notifications|GET /users/me');
    await screen.findByText(/^Could not load notifications/);
    app.devServer.faults.set();
    press('Try again');
    await screen.findByText('8 unread');
    // An enabled switch shows that the retry fetched the account's settings as well, and not just
    // the list.
    await waitFor(() =>
      expect(screen.getByRole('switch', { name: 'Email notifications' })).toHaveProp('disabled', false),
    );
  });

  test('finds unread notifications on later pages, opens one, and marks all as read', async () => {
    // Keeps the server's record of the first unread notification, to check that opening its row
    // marks this one as read.
    const [newest] = getUnread();
    await openList();
    // The first page has loaded by now, so the fault hits the older ones. As long as those are
    // missing, unread notifications may be among them, and the tab must not claim that the user is
    // caught up.
    app.devServer.faults.set({ failPaths: '^/notifications$' });
    fireEvent.press(screen.getByRole('tab', { name: 'Unread' }));
    await screen.findByText(/^Could not load older notifications/);
    expect(screen.queryByText("You're all caught up")).toBeNull();
    app.devServer.faults.set();
    press('Try again');
    const rows = () => screen.queryAllByHintText('Unread');
    await waitFor(() => expect(rows()).toHaveLength(8));

    fireEvent.press(rows()[0] as Parameters<typeof fireEvent.press>[0]);
    await waitFor(() => expect(getCurrentRouteName()).not.toBe('Notifications'));
    await waitFor(() => expect(newest?.isRead).toBe(true));
    act(() => navigationRef.goBack());
    await screen.findByText('7 unread');

    app.devServer.faults.set({ failPaths: 'read-all' });
    press('Mark all read');
    await waitFor(() =>
      expect(alert).toHaveBeenCalledWith({
        title: 'Unable to mark notifications read',
        message: 'Your notifications are unchanged. Please try again.',
      }),
    );
    // Opening one of the 8 left 7, and the failed request must not take any of them off the list.
    expect(rows()).toHaveLength(7);

    app.devServer.faults.set();
    await waitFor(() => expect(button('Mark all read')).toBeEnabled());
    // The server creates another notification before the response arrives.
    const { fetch } = globalThis;
    const notification = { type: 'OUTBID', title: 'You have been outbid', message: '' };
    // The real fetch was saved above because the spy still needs it. The new notification is
    // stored after the server has marked the other 7 as read but before the app gets the response,
    // so the app must end at "1 unread" and not at none.
    const fetchSpy = jest.spyOn(globalThis, 'fetch').mockImplementation(async (...request) => {
      const response = await fetch(...request);
      if (`${request[0]}`.endsWith('/read-all')) notify(app.devServer.state, getAccount().id, notification);
      return response;
    });
    press('Mark all read');
    await screen.findByText('1 unread');
    // Without this, the next "Mark all read" would add yet another notification, and the list of
    // unread ones would not become empty.
    fetchSpy.mockRestore();
    await waitFor(() => expect(rows()).toHaveLength(1));
    press('Mark all read');
    await waitFor(() => expect(getUnread()).toEqual([]));
    // The text may appear more than once on the page, so one or more matches will do.
    expect((await screen.findAllByText("You're all caught up")).length).toBeGreaterThan(0);
  });

  test('the email switch changes no other setting, and reverts if it can’t be saved', async () => {
    await openList();
    const email = () => screen.getByRole('switch', { name: 'Email notifications' });
    const waitForSave = () => waitFor(() => expect(email()).toHaveProp('disabled', false));
    await waitForSave();
    // The stored preferences change after the page has loaded its own copy. Saving the switch must
    // add email to what is stored now, and keep both the budget and the outbid setting.
    getAccount().preferences = { maxBudget: 9000, notifications: { outbid: false } };
    fireEvent(email(), 'valueChange', false);
    await waitForSave();
    expect(getAccount().preferences).toEqual({
      maxBudget: 9000,
      notifications: { outbid: false, email: false },
    });

    app.devServer.faults.set({ failPaths: 'PATCH /users/me' });
    fireEvent(email(), 'valueChange', true);
    await waitFor(() =>
      expect(alert).toHaveBeenLastCalledWith(expect.objectContaining({ title: 'Preference not saved' })),
    );
    // The earlier save turned email off, so the failed attempt to turn it on must fall back to
    // off.
    expect(email()).toHaveProp('value', false);
  });
});

describe('NotificationSettingsScreen', () => {
  const getAccount = () => accountByEmail(app.devServer.state, 'buyer@velostra.test');
  const toggle = (name: string, on: boolean) =>
    fireEvent(screen.getByRole('switch', { name }), 'valueChange', on);
  const waitForSave = () => waitFor(() => expect(button('Save')).toBeEnabled());

  async function openSettings() {
    await app.open('Login');
    await act(() => useAuthStore.getState().login('buyer@velostra.test', 'velostra'));
    await waitFor(() => expect(navigationRef.getRootState()?.routeNames).toContain('Main'));
    await act(async () => navigateToTarget({ name: 'NotificationSettings' }));
  }

  test('saves the changes from both views, and keeps other stored settings', async () => {
    await openSettings();
    await screen.findByText('Outbid alerts');
    toggle('Outbid alerts', false);
    press('Delivery & quiet hours, Manage push, email and quiet hours');
    // One press moves a time on by an hour: 22:00 becomes 23:00, and 08:00 becomes 09:00 with the
    // next press. The stored settings are checked for both.
    press('FROM: 22:00');
    press('UNTIL: 08:00');
    press('Go back');
    // The change isn't saved yet, so it has to survive the visit to the other view.
    expect(screen.getByRole('switch', { name: 'Outbid alerts' })).toHaveProp('value', false);

    // After a failed save the changes must still be pending, since the second press of "Save" is
    // expected to store them.
    app.devServer.faults.set({ failPaths: 'PATCH /users/me' });
    press('Save');
    await waitForSave();
    app.devServer.faults.set();
    // Another device has changed the settings in the meantime.
    getAccount().preferences = { notifications: { winning: false, sound: 'horn' } };
    press('Save');
    await waitForSave();
    // The result merges three sources: the defaults at the bottom, then winning and sound from the
    // other device, then the three changes made on this page.
    expect(getAccount().preferences).toEqual({
      notifications: {
        ...defaultPreferences,
        ...{ winning: false, sound: 'horn', outbid: false, quietStart: '23:00', quietEnd: '09:00' },
      },
    });
    // The page also takes over the value that the other device stored.
    expect(screen.getByRole('switch', { name: "You're winning" })).toHaveProp('value', false);

    // Changes that were already saved aren't sent again.
    getAccount().preferences = {};
    toggle('Offer declined', true);
    press('Save');
    await waitForSave();
    // If the outbid or quiet hours changes were sent again, they would show up here on top of the
    // defaults.
    expect(getAccount().preferences).toEqual({
      notifications: { ...defaultPreferences, offerDeclined: true },
    });
  });

  test('settings that can’t be read can’t be overwritten, and the user can leave the page', async () => {
    // A list stands where the settings object is expected, so the page can't tell what is stored.
    getAccount().preferences = { notifications: ['outbid'] };
    await openSettings();
    await screen.findByText('Could not load your saved notification settings. No changes have been made.');
    // Saving from here would replace settings that the page couldn't read, so the button must not
    // be offered at all.
    expect(screen.queryByRole('button', { name: 'Save' })).toBeNull();
    press('Go back');
    await waitFor(() => expect(getCurrentRouteName()).not.toBe('NotificationSettings'));
  });
});
