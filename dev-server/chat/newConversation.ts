/*
 * Fills in the defaults of new rooms and messages, and spreads the given values last so that they
 * win.
 */
import { randomUUID } from 'node:crypto';
import { now } from '../kit/time';
import type { Message, Room } from './records';

/** Where in the file storage the photos of conversations lie. */
export const PHOTO_BUCKET = 'chat-photos';

export const newRoom = (given: Pick<Room, 'context' | 'memberIds'> & Partial<Room>): Room => ({
  id: randomUUID(),
  listingId: null,
  jobId: null,
  messages: [],
  blockedBy: [],
  aiPausedAt: null,
  humanTakeoverAt: null,
  ...given,
});

export const newMessage = (given: Pick<Message, 'senderId' | 'content'> & Partial<Message>): Message => {
  // Read once, so that both timestamps are equal. A given `createdAt` therefore also sets
  // `updatedAt`, unless that is given too.
  const createdAt = given.createdAt ?? now();
  return {
    id: randomUUID(),
    clientMessageId: null,
    createdAt,
    updatedAt: createdAt,
    isRead: false,
    aiGenerated: false,
    attachmentPath: null,
    ...given,
  };
};
