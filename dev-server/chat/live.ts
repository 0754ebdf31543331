/*
 * Runs the live side of chat: presence, typing, sending and reading. `chatLive` is called once for
 * each connection and registers it in `connectionsIn`, which all connections of a world share.
 * Incoming payloads are checked with `readFields`, and the room is looked up through `ownRoom`
 * before anything is done with it. Errors pass through `explain`: `message:send` returns them in
 * its answer, and the other events as an "error" event.
 */
import type { Socket } from 'socket.io';
import type { Account } from '../accounts/records';
import { FieldError, type Fields, readFields, text, type Values } from '../kit/fields';
import { Refusal } from '../kit/refusals';
import { keeps, type World } from '../kit/world';
import { markRead, otherMember, ownRoom, type Room, roomsOf, say } from './records';
import { assist } from './supportAssistant';

/** Whose browsers and phones are connected, by connection. */
const connectionsIn = keeps(() => new Map<string, string>());

/**
 * A person can have several connections, and one is enough to be online.
 */
const isOnline = (world: World, accountId: string) => [...connectionsIn(world).values()].includes(accountId);

/**
 * Two people can share several rooms, and the set makes sure that each contact is told once.
 */
const contactsOf = (world: World, accountId: string) => [
  ...new Set(roomsOf(world, accountId).map((room) => otherMember(room, accountId))),
];

/** Who begins to talk learns whether the other is there. */
export function introduce(world: World, { memberIds }: Room): void {
  for (const userId of memberIds) {
    const others = memberIds.filter((id) => id !== userId);
    world.live.tell('/chat', others, 'presence:update', { userId, online: isOnline(world, userId) });
  }
}

export function sayAndAssist(world: World, room: Room, user: Account, sent: Parameters<typeof say>[3]) {
  // `say` may return a message without adding one. The count then stays at, say, 3, and the
  // assistant isn't asked twice about the same message.
  const before = room.messages.length;
  const message = say(world, room, user, sent);
  const isNew = room.messages.length > before;
  if (isNew && room.context === 'SUPPORT' && user.role !== 'ADMIN') assist(world, room, user.id);
  return message;
}

const messageFields = {
  roomId: text({ min: 1 }),
  content: text({ min: 1, max: 4000 }),
  clientMessageId: text(),
};
const roomFields = { roomId: text({ min: 1 }) };

/** What one live connection sends and hears in the conversations of its person. */
export function chatLive(socket: Socket, user: Account, world: World): void {
  const tellPresence = (online: boolean) =>
    world.live.tell('/chat', contactsOf(world, user.id), 'presence:update', { userId: user.id, online });

  /** A line that breaks can't say any more that the typing has stopped. */
  const typingIn = new Set<Room>();
  function tellTyping(room: Room, isTyping: boolean): void {
    if (isTyping) typingIn.add(room);
    else typingIn.delete(room);
    const typing = { roomId: room.id, userId: user.id, isTyping };
    world.live.tell('/chat', [otherMember(room, user.id)], 'user:typing', typing);
  }

  // Has to come before the connection is registered, or the person would already count as online
  // and nobody would be told. A second tab announces nothing.
  if (!isOnline(world, user.id)) tellPresence(true);
  connectionsIn(world).set(socket.id, user.id);
  socket.emit('presence:snapshot', {
    onlineUserIds: contactsOf(world, user.id).filter((id) => isOnline(world, id)),
  });
  socket.on('disconnect', () => {
    // `tellTyping` removes the room from the set during the loop, which a JavaScript set allows.
    for (const room of typingIn) tellTyping(room, false);
    // The connection is removed first, so that `isOnline` looks only at the others. With two tabs
    // open, closing one says nothing and closing the second reports offline.
    if (connectionsIn(world).delete(socket.id) && !isOnline(world, user.id)) tellPresence(false);
  });

  /** Listens to an event whose payload has these fields; what is wrong comes back as an "error" event. */
  function hear<F extends Fields>(event: string, fields: F, handle: (payload: Values<F>) => void): void {
    socket.on(event, (payload: unknown) => {
      // Catches only what is thrown directly, so `handle` must not be asynchronous.
      try {
        handle(readFields(fields, payload));
      } catch (error) {
        socket.emit('error', { message: explain(error).message });
      }
    });
  }

  socket.on('message:send', async (payload: unknown, answer: unknown) => {
    // The result is delivered only through this callback, so an event without one is ignored and
    // nothing is sent.
    if (typeof answer !== 'function') return;
    let result: unknown;
    try {
      const { roomId, ...sent } = readFields(messageFields, payload);
      result = { ok: true, message: sayAndAssist(world, ownRoom(world, user.id, roomId), user, sent) };
    } catch (error) {
      result = { ok: false, error: explain(error) };
    }
    // A slow line keeps the message and delays only the word that it arrived.
    await world.faults.delay();
    answer(result);
  });

  hear('typing:start', roomFields, ({ roomId }) => tellTyping(ownRoom(world, user.id, roomId), true));
  hear('typing:stop', roomFields, ({ roomId }) => tellTyping(ownRoom(world, user.id, roomId), false));
  hear('message:read', roomFields, ({ roomId }) => {
    markRead(world, ownRoom(world, user.id, roomId), user.id);
  });
}

/**
 * Only refusals and field errors show their own text. Anything else is logged here, and the user
 * gets a general message.
 */
function explain(error: unknown): { code: string; message: string } {
  if (error instanceof Refusal) return { code: error.code ?? 'SEND_FAILED', message: error.message };
  if (error instanceof FieldError) return { code: 'VALIDATION_FAILED', message: error.message };
  console.error(error);
  return { code: 'SEND_FAILED', message: 'Something went wrong in the marketplace.' };
}
