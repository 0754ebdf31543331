/*
 * Picks out the chat rooms about service jobs and describes them. `isServiceRoom` runs before the
 * search and the sorting, and its type lets them and `formatJobState` read `serviceJob` without a
 * check for `null`.
 */
import { joinFacts, replaceUnderscores } from '@/core/formats';
import { getFullName } from '@/core/session/accountMapping';
import type { ChatRoom } from '@/data/chat/chatApi';

type ServiceRoom = ChatRoom & { serviceJob: NonNullable<ChatRoom['serviceJob']> };

/**
 * Uses `||` because a missing name can end up as an empty string, which `??` would keep.
 */
export const otherPartyName = ({ otherUser }: Pick<ChatRoom, 'otherUser'>): string =>
  getFullName(otherUser).trim() || 'Customer';

export function serviceLabel({ serviceJob }: Pick<ChatRoom, 'serviceJob'>): string {
  const type = serviceJob?.serviceType;
  return type === 'DELIVERY' ? 'DELIVERY / RECOVERY' : type || 'SERVICE JOB';
}

/** Returns a text such as "JOB IN PROGRESS · PAYMENT PAID". */
export const formatJobState = ({ serviceJob: { status, payment } }: ServiceRoom): string =>
  joinFacts([`JOB ${replaceUnderscores(status)}`, payment?.status && `PAYMENT ${payment.status}`]);

const isServiceRoom = (room: ChatRoom): room is ServiceRoom =>
  room.context === 'SERVICE_JOB' && Boolean(room.serviceJob);

/**
 * A room without either time gets an empty string, which sorts after the dated rooms in the
 * newest-first list.
 */
const getLastChange = ({ updatedAt, lastMessage }: ChatRoom) => updatedAt ?? lastMessage?.createdAt ?? '';

export function filterServiceRooms(rooms: readonly ChatRoom[], searchText: string): ServiceRoom[] {
  // Blank input becomes an empty term, which any text contains, so the search then keeps all
  // service rooms.
  const term = searchText.trim().toLowerCase();
  return rooms
    .filter(isServiceRoom)
    .filter((room) => {
      const { title, serviceType, status } = room.serviceJob;
      const texts = [otherPartyName(room), title, serviceType, status, room.lastMessage?.content];
      return texts.filter(Boolean).join(' ').toLowerCase().includes(term);
    })
    .sort((a, b) => getLastChange(b).localeCompare(getLastChange(a)));
}
