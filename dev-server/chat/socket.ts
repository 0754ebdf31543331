/*
 * Connects a user's chat socket to the stored rooms: it relays presence and typing to the other
 * members, saves messages and read marks, and lets the assistant answer in support rooms. Payloads
 * from the client go through `validateFields` and then `requireOwnRoom` before anything is changed
 * or sent on. Presence rests on a shared map with one entry per socket, so an account with two
 * open tabs goes offline only when the second one closes.
 */
import type { Socket } from 'socket.io';
import type { Account } from '../accounts/records';
import { HttpError } from '../kit/httpError';
import { defineStore, type ServerState } from '../kit/serverState';
import { text, ValidationError, type Validators, type ValidValues, validateFields } from '../kit/validation';
import { markRead, otherMember, type Room, requireOwnRoom, roomsOf, sendMessage } from './records';
import { replyAsAssistant } from './supportAssistant';

/** Account ids by socket id. */
const connectionsIn = defineStore(() => new Map<string, string>());

const isOnline = (state: ServerState, accountId: string) =>
  [...connectionsIn(state).values()].includes(accountId);

/**
 * The set removes duplicates, since two members may share several rooms and one presence event is
 * enough.
 */
const contactsOf = (state: ServerState, accountId: string) => [
  ...new Set(roomsOf(state, accountId).map((room) => otherMember(room, accountId))),
];

/** Tells both members of a new conversation whether the other one is online. */
export function emitPresence(state: ServerState, { memberIds }: Room): void {
  // For members A and B, this sends A's status to B and then B's status to A.
  for (const userId of memberIds) {
    const others = memberIds.filter((id) => id !== userId);
    state.sockets.emit('/chat', others, 'presence:update', { userId, online: isOnline(state, userId) });
  }
}

export function sendWithAutoReply(
  state: ServerState,
  room: Room,
  user: Account,
  content: Parameters<typeof sendMessage>[3],
) {
  // The count shows whether `sendMessage` really added something. If it returned without adding a
  // message, the assistant must not answer again.
  const before = room.messages.length;
  const message = sendMessage(state, room, user, content);
  const isNew = room.messages.length > before;
  if (isNew && room.context === 'SUPPORT' && user.role !== 'ADMIN') replyAsAssistant(state, room, user.id);
  return message;
}

const messageFields = {
  roomId: text({ min: 1 }),
  content: text({ min: 1, max: 4000 }),
  clientMessageId: text(),
};
const roomFields = { roomId: text({ min: 1 }) };

export function handleChatSocket(socket: Socket, user: Account, state: ServerState): void {
  const emitOwnPresence = (online: boolean) =>
    state.sockets.emit('/chat', contactsOf(state, user.id), 'presence:update', { userId: user.id, online });

  /** The conversations where the user is typing, to end this when the socket disconnects. */
  const typingRooms = new Set<Room>();
  // Keeps `typingRooms` in step with what the other member was last told, which the disconnect
  // handler relies on.
  function emitTyping(room: Room, isTyping: boolean): void {
    if (isTyping) typingRooms.add(room);
    else typingRooms.delete(room);
    const typing = { roomId: room.id, userId: user.id, isTyping };
    state.sockets.emit('/chat', [otherMember(room, user.id)], 'user:typing', typing);
  }

  // This check has to come before the socket is registered. Afterwards the user would count as
  // online already, and contacts would never hear of the arrival.
  if (!isOnline(state, user.id)) emitOwnPresence(true);
  connectionsIn(state).set(socket.id, user.id);
  socket.emit('presence:snapshot', {
    onlineUserIds: contactsOf(state, user.id).filter((id) => isOnline(state, id)),
  });
  socket.on('disconnect', () => {
    // `emitTyping` deletes the room from the set during the loop, which JavaScript sets allow
    // without skipping the others.
    for (const room of typingRooms) emitTyping(room, false);
    // The entry must go before `isOnline` is asked, or this socket would still count.
    if (connectionsIn(state).delete(socket.id) && !isOnline(state, user.id)) emitOwnPresence(false);
  });

  /** Reports errors, such as an invalid payload, as an `error` event. */
  function onEvent<F extends Validators>(
    event: string,
    fields: F,
    handle: (payload: ValidValues<F>) => void,
  ): void {
    socket.on(event, (payload: unknown) => {
      try {
        // `handle` has to be synchronous: a rejected promise would escape this `catch`.
        handle(validateFields(fields, payload));
      } catch (error) {
        socket.emit('error', { message: toSocketError(error).message });
      }
    });
  }

  socket.on('message:send', async (payload: unknown, acknowledge: unknown) => {
    // Without a callback the client couldn't learn the outcome, so nothing is stored.
    if (typeof acknowledge !== 'function') return;
    let result: unknown;
    try {
      const { roomId, ...content } = validateFields(messageFields, payload);
      result = {
        ok: true,
        message: sendWithAutoReply(state, requireOwnRoom(state, user.id, roomId), user, content),
      };
    } catch (error) {
      result = { ok: false, error: toSocketError(error) };
    }
    // A simulated slow connection only delays the acknowledgement, not the message.
    await state.faults.delay();
    acknowledge(result);
  });

  onEvent('typing:start', roomFields, ({ roomId }) =>
    emitTyping(requireOwnRoom(state, user.id, roomId), true),
  );
  onEvent('typing:stop', roomFields, ({ roomId }) =>
    emitTyping(requireOwnRoom(state, user.id, roomId), false),
  );
  onEvent('message:read', roomFields, ({ roomId }) => {
    markRead(state, requireOwnRoom(state, user.id, roomId), user.id);
  });
}

/**
 * Only the two known error types pass their message to the client. Anything else is logged here
 * and replaced by a general text.
 */
function toSocketError(error: unknown): { code: string; message: string } {
  if (error instanceof HttpError) return { code: error.code ?? 'SEND_FAILED', message: error.message };
  if (error instanceof ValidationError) return { code: 'VALIDATION_FAILED', message: error.message };
  console.error(error);
  return { code: 'SEND_FAILED', message: 'Something went wrong. Please try again.' };
}
