import type { ChatRoom } from '@/data/chat/chatApi';
import { personName } from '@/data/services/jobTexts';

/** A conversation of the two sides of a job. */
type ServiceRoom = ChatRoom & { serviceJob: NonNullable<ChatRoom['serviceJob']> };

export const otherPartyName = ({ otherUser }: Pick<ChatRoom, 'otherUser'>): string =>
  personName(otherUser, 'Customer').trim();

export function serviceLabel({ serviceJob }: Pick<ChatRoom, 'serviceJob'>): string {
  const type = serviceJob?.serviceType;
  return type === 'DELIVERY' ? 'DELIVERY / RECOVERY' : type || 'SERVICE JOB';
}

/** "JOB IN PROGRESS · PAYMENT PAID" */
export const jobState = ({ serviceJob: { status, payment } }: ServiceRoom): string =>
  [`JOB ${status.replaceAll('_', ' ')}`, payment?.status && `PAYMENT ${payment.status}`]
    .filter(Boolean)
    .join(' · ');

const isServiceRoom = (room: ChatRoom): room is ServiceRoom =>
  room.context === 'SERVICE_JOB' && Boolean(room.serviceJob);

const lastChange = ({ updatedAt, lastMessage }: ChatRoom) => updatedAt ?? lastMessage?.createdAt ?? '';

/** The conversations about jobs in which the searched text stands, the latest first. */
export function findServiceRooms(rooms: readonly ChatRoom[], searchText: string): ServiceRoom[] {
  const term = searchText.trim().toLowerCase();
  return rooms
    .filter(isServiceRoom)
    .filter((room) => {
      const { title, serviceType, status } = room.serviceJob;
      const texts = [otherPartyName(room), title, serviceType, status, room.lastMessage?.content];
      return texts.filter(Boolean).join(' ').toLowerCase().includes(term);
    })
    .sort((a, b) => lastChange(b).localeCompare(lastChange(a)));
}
