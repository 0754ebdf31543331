import { accountByEmail } from '../accounts/records';
import type { SampleEmail } from '../accounts/sample';
import { tradersIn } from '../accounts/sampleTraders';
import { auctionsIn, listingOf } from '../auctions/records';
import { loadPicture, pictureSets, pictureUrl } from '../files/pictures';
import { saveFile } from '../files/records';
import { createSeededRandom } from '../kit/random';
import type { ServerState } from '../kit/serverState';
import { type Listing, listingsIn } from '../listings/records';
import { getUpToDateJobs } from '../services/jobs';
import { type Message, newMessage, newRoom, PHOTO_BUCKET, type Room, roomsIn } from './records';
import * as talks from './sampleConversations';

const MINUTE_MS = 60_000;

type Plan = Partial<Room> & {
  members: [string, string];
  talk: string;
  /** How long ago the last word was said. */
  minutesAgo: number;
  /** How many of the last messages wait to be read. */
  unread?: number;
  listing?: Listing;
};

/** Views of the vehicle, first those that its advert does not show. */
function viewsOf(state: ServerState, { images }: Listing): string[] {
  const addresses = pictureSets.map(({ files }) => files.map((file) => pictureUrl(state, file)));
  const all = addresses.find((files) => files.includes(images[0] ?? '')) ?? [];
  return [...all.filter((file) => !images.includes(file)), ...images];
}

/**
 * A conversation from its written form: ">" begins what the first member says, "<" the second, "*" the assistant.
 * An "@" behind it adds a photo of the vehicle. Between two paragraphs lies a night.
 */
function roomFrom(
  state: ServerState,
  { members, talk, minutesAgo, unread = 0, listing, ...given }: Plan,
  turn: number,
): Room {
  const random = createSeededRandom(turn);
  const lines = talk.trim().split('\n').reverse();
  let time = Date.now() - minutesAgo * MINUTE_MS;
  let later = '';
  const messages: Message[] = [];
  const views = listing ? viewsOf(state, listing) : [];
  for (const line of lines) {
    const [, sign, mark, text = ''] = /^([<>*])(@?) ?(.*)/.exec(line) ?? [];
    if (!sign) {
      time -= random.whole(560, 1100) * MINUTE_MS;
      continue;
    }
    if (later) time -= (sign === later ? 1 : random.whole(2, 24)) * MINUTE_MS;
    later = sign;
    const content = text
      .replaceAll('{car}', listing ? `${listing.make} ${listing.model}` : 'car')
      .replaceAll('{town}', listing?.location.split(',')[0] ?? '');
    const photo = mark && views.shift();
    const attachmentPath = photo ? `sample/${turn}/${views.length}` : null;
    if (photo && attachmentPath) saveFile(state, PHOTO_BUCKET, attachmentPath, loadPicture(photo));
    const createdAt = new Date(time).toISOString();
    const message = newMessage({
      senderId: members[sign === '>' ? 0 : 1],
      content,
      createdAt,
      isRead: messages.length >= unread,
      aiGenerated: sign === '*',
      attachmentPath,
    });
    messages.unshift(message);
  }
  return newRoom(state, {
    context: 'LISTING',
    memberIds: members,
    listingId: listing?.id ?? null,
    messages,
    ...given,
  });
}

/** Conversations that were already going on. */
export function seedConversations(state: ServerState): void {
  const idOf = (email: SampleEmail) => accountByEmail(state, email).id;
  const [buyer, seller, dealer, rival] = [
    idOf('buyer@velostra.test'),
    idOf('seller@velostra.test'),
    idOf('dealer@velostra.test'),
    idOf('rival@velostra.test'),
  ];
  const support = idOf('admin@velostra.test');
  const { people } = tradersIn(state);
  const person = (index: number) => people[index]?.id ?? buyer;
  const offeredBy = (sellerId: string) =>
    [...listingsIn(state).values()].filter(
      (listing) =>
        listing.sellerId === sellerId && listing.status === 'ACTIVE' && listing.type === 'CLASSIFIED',
    );
  const [sellers, dealers] = [offeredBy(seller), offeredBy(dealer)];
  const stranger = people.map(({ id }) => offeredBy(id)[0]).find(Boolean);
  const wonBy = (winner: string) =>
    [...auctionsIn(state).values()].filter(({ winnerId }) => winnerId === winner);
  const won = wonBy(dealer);
  const lockedForRival = wonBy(rival).find(({ buyerFeePaid }) => !buyerFeePaid);
  const locked = won.find(
    (auction) => !auction.buyerFeePaid && listingOf(state, auction).sellerId === seller,
  );
  const paid = won.find((auction) => auction.buyerFeePaid && !auction.buyerRefusedAt);
  const jobs = [...getUpToDateJobs(state).values()];
  const job = jobs.find(({ customerId, status }) => customerId === buyer && status === 'IN_PROGRESS');
  const inspection = jobs.find(
    ({ serviceType, status }) => serviceType === 'INSPECTION' && status === 'IN_PROGRESS',
  );
  const collection = jobs.find(({ customerId, status }) => customerId === dealer && status === 'PAID');

  const plans: (Plan | false | undefined)[] = [
    { members: [buyer, seller], talk: talks.longSale, minutesAgo: 14, unread: 2, listing: sellers[0] },
    { members: [buyer, dealer], talk: talks.deliveryQuestion, minutesAgo: 190, listing: dealers[0] },
    stranger && {
      members: [buyer, stranger.sellerId],
      talk: talks.photoRequest,
      minutesAgo: 65,
      unread: 1,
      listing: stranger,
    },
    { members: [buyer, 'closed'], talk: talks.closedAccount, minutesAgo: 26_000 },
    { members: [rival, dealer], talk: talks.amongDealers, minutesAgo: 95, listing: dealers[4] },
    { members: [buyer, support], talk: talks.support, minutesAgo: 2900, context: 'SUPPORT' },
    { members: [person(3), seller], talk: talks.quickOffer, minutesAgo: 510, listing: sellers[1] },
    {
      members: [person(8), dealer],
      talk: talks.partExchange,
      minutesAgo: 35,
      unread: 1,
      listing: dealers[1],
    },
    { members: [person(12), dealer], talk: talks.testDrive, minutesAgo: 1500, listing: dealers[2] },
    { members: [person(17), dealer], talk: talks.towing, minutesAgo: 4400, listing: dealers[3] },
    { members: [dealer, support], talk: talks.dealerSupport, minutesAgo: 7300, context: 'SUPPORT' },
    locked && {
      members: [dealer, seller],
      talk: talks.auctionWon,
      minutesAgo: 700,
      unread: 1,
      listing: listingOf(state, locked),
    },
    lockedForRival && {
      members: [rival, listingOf(state, lockedForRival).sellerId],
      talk: talks.auctionWon,
      minutesAgo: 100,
      unread: 1,
      listing: listingOf(state, lockedForRival),
    },
    paid && {
      members: [dealer, listingOf(state, paid).sellerId],
      talk: talks.auctionHandover,
      minutesAgo: 260,
      listing: listingOf(state, paid),
    },
    collection?.providerId
      ? {
          members: [dealer, collection.providerId],
          talk: talks.collectionChat,
          minutesAgo: 320,
          unread: 1,
          context: 'SERVICE_JOB',
          jobId: collection.id,
        }
      : undefined,
    inspection?.providerId
      ? {
          members: [inspection.customerId, inspection.providerId],
          talk: talks.inspectionDay,
          minutesAgo: 75,
          context: 'SERVICE_JOB',
          jobId: inspection.id,
          // For its pictures alone.
          listing: dealers[5],
          listingId: null,
        }
      : undefined,
    job?.providerId
      ? {
          members: [buyer, job.providerId],
          talk: talks.onTheRoad,
          minutesAgo: 48,
          unread: 1,
          context: 'SERVICE_JOB',
          jobId: job.id,
        }
      : undefined,
  ];
  roomsIn(state).push(...plans.flatMap((plan, turn) => (plan ? [roomFrom(state, plan, turn)] : [])));
}
