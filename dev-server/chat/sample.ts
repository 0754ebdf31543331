/*
 * Fills the chat with sample conversations that look recent whenever the server starts.
 * `seedConversations` picks accounts, listings, auctions and jobs from the state, so these must be
 * there before it runs. It describes each conversation as a plan, and `createSampleRoom` turns the
 * plan's script into messages with times, senders and photos. Both photos and rooms are stored in
 * the same state that the chat routes read.
 */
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

/**
 * Room fields given in a plan, such as `context` or `jobId`, replace the defaults that
 * `createSampleRoom` sets.
 */
type Plan = Partial<Room> & {
  /**
   * The order matters: the first member speaks the ">" lines, the second the "<" and "*" lines.
   */
  members: [string, string];
  conversation: string;
  /** Age of the last message. */
  minutesAgo: number;
  /** How many of the last messages are unread. */
  unread?: number;
  /**
   * Supplies the car's name, the town and the photos, and becomes the room's listing unless the
   * plan sets `listingId` itself.
   */
  listing?: Listing;
};

/** Returns photos of the vehicle. Those that the listing doesn't show come first. */
function getPhotos(state: ServerState, { images }: Listing): string[] {
  const pictureUrls = pictureSets.map(({ files }) => files.map((file) => pictureUrl(state, file)));
  // The vehicle's picture set is recognised by the listing's first image. If no set contains it,
  // only the listing's own images are used.
  const all = pictureUrls.find((files) => files.includes(images[0] ?? '')) ?? [];
  return [...all.filter((file) => !images.includes(file)), ...images];
}

/**
 * `conversation` has one message per line: ">" is from the first member, "<" from the second, "*" from the
 * assistant. With an "@" after this sign, the message has a photo of the vehicle. An empty line means that a
 * night has passed.
 */
function createSampleRoom(
  state: ServerState,
  { members, conversation, minutesAgo, unread = 0, listing, ...roomFields }: Plan,
  index: number,
): Room {
  // The plan's position is the seed, so the pauses between messages are the same on each start,
  // while the times themselves move with the clock.
  const random = createSeededRandom(index);
  // The script is read backwards because the known time is that of its last message. Trimming
  // first keeps blank lines at either end from counting as nights.
  const lines = conversation.trim().split('\n').reverse();
  let time = Date.now() - minutesAgo * MINUTE_MS;
  let nextSpeaker = '';
  const messages: Message[] = [];
  const photos = listing ? getPhotos(state, listing) : [];
  for (const line of lines) {
    // For example, ">@ Here it is" gives ">", "@" and "Here it is". A line without a sign doesn't
    // match, so `speaker` is undefined and the line counts as a night.
    const [, speaker, photoMark, text = ''] = /^([<>*])(@?) ?(.*)/.exec(line) ?? [];
    if (!speaker) {
      // A night takes a little over 9 to a little over 18 hours.
      time -= random.integer(560, 1100) * MINUTE_MS;
      continue;
    }
    // `nextSpeaker` wrote the message that follows this one in time. With `minutesAgo` 14 and two
    // closing lines from the same speaker, the last message is 14 minutes old and the one before
    // it 15. A change of speaker takes 2 to 24 minutes.
    if (nextSpeaker) time -= (speaker === nextSpeaker ? 1 : random.integer(2, 24)) * MINUTE_MS;
    nextSpeaker = speaker;
    const content = text
      .replaceAll('{car}', listing ? `${listing.make} ${listing.model}` : 'car')
      .replaceAll('{town}', listing?.location.split(',')[0] ?? '');
    // Photos are used up from the front, starting with the latest message. Once they run out, a
    // marked line becomes a message without a photo.
    const photo = photoMark && photos.shift();
    // The number left after `shift` differs for each photo in the room, and `index` separates the
    // rooms. In plan 2 with four photos, the paths end in 2/3, 2/2 and so on.
    const attachmentPath = photo ? `sample/${index}/${photos.length}` : null;
    if (photo && attachmentPath) saveFile(state, PHOTO_BUCKET, attachmentPath, loadPicture(photo));
    const createdAt = new Date(time).toISOString();
    // `messages` holds the later messages at this point. With `unread` 2, the last two see lengths
    // 0 and 1 and stay unread; the one before them sees 2 and is read.
    const message = newMessage({
      senderId: members[speaker === '>' ? 0 : 1],
      content,
      createdAt,
      isRead: messages.length >= unread,
      aiGenerated: speaker === '*',
      attachmentPath,
    });
    // Adding at the front restores the order from oldest to newest, which the routes rely on to
    // find the latest message.
    messages.unshift(message);
  }
  return newRoom(state, {
    context: 'LISTING',
    memberIds: members,
    listingId: listing?.id ?? null,
    messages,
    ...roomFields,
  });
}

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
  // If there are fewer traders than the index asks for, the buyer takes the part.
  const getTraderId = (index: number) => people[index]?.id ?? buyer;
  const getRetailListings = (sellerId: string) =>
    [...listingsIn(state).values()].filter(
      (listing) =>
        listing.sellerId === sellerId && listing.status === 'ACTIVE' && listing.type === 'CLASSIFIED',
    );
  // If a list is shorter than a plan expects, that plan's `listing` is undefined. The room is
  // still created, without a listing, and its text says "car".
  const [sellers, dealers] = [getRetailListings(seller), getRetailListings(dealer)];
  const stranger = people.map(({ id }) => getRetailListings(id)[0]).find(Boolean);
  const wonBy = (winner: string) =>
    [...auctionsIn(state).values()].filter(({ winnerId }) => winnerId === winner);
  const won = wonBy(dealer);
  const lockedForRival = wonBy(rival).find(({ buyerFeePaid }) => !buyerFeePaid);
  // The buyer fee tests look for an auction by these conditions, so this conversation is the one
  // they open.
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

  // An entry is false or undefined if the records it needs were not found. It keeps its place in
  // the list, so the other plans keep their index and with it their seed and photo paths.
  const plans: (Plan | false | undefined)[] = [
    {
      members: [buyer, seller],
      conversation: talks.longSale,
      minutesAgo: 14,
      unread: 2,
      listing: sellers[0],
    },
    { members: [buyer, dealer], conversation: talks.deliveryQuestion, minutesAgo: 190, listing: dealers[0] },
    stranger && {
      members: [buyer, stranger.sellerId],
      conversation: talks.photoRequest,
      minutesAgo: 65,
      unread: 1,
      listing: stranger,
    },
    { members: [buyer, 'closed'], conversation: talks.closedAccount, minutesAgo: 26_000 },
    { members: [rival, dealer], conversation: talks.amongDealers, minutesAgo: 95, listing: dealers[4] },
    { members: [buyer, support], conversation: talks.support, minutesAgo: 2900, context: 'SUPPORT' },
    {
      members: [getTraderId(3), seller],
      conversation: talks.quickOffer,
      minutesAgo: 510,
      listing: sellers[1],
    },
    {
      members: [getTraderId(8), dealer],
      conversation: talks.partExchange,
      minutesAgo: 35,
      unread: 1,
      listing: dealers[1],
    },
    {
      members: [getTraderId(12), dealer],
      conversation: talks.testDrive,
      minutesAgo: 1500,
      listing: dealers[2],
    },
    { members: [getTraderId(17), dealer], conversation: talks.towing, minutesAgo: 4400, listing: dealers[3] },
    { members: [dealer, support], conversation: talks.dealerSupport, minutesAgo: 7300, context: 'SUPPORT' },
    locked && {
      members: [dealer, seller],
      conversation: talks.auctionWon,
      minutesAgo: 700,
      unread: 1,
      listing: listingOf(state, locked),
    },
    lockedForRival && {
      members: [rival, listingOf(state, lockedForRival).sellerId],
      conversation: talks.auctionWon,
      minutesAgo: 100,
      unread: 1,
      listing: listingOf(state, lockedForRival),
    },
    paid && {
      members: [dealer, listingOf(state, paid).sellerId],
      conversation: talks.auctionHandover,
      minutesAgo: 260,
      listing: listingOf(state, paid),
    },
    collection?.providerId
      ? {
          members: [dealer, collection.providerId],
          conversation: talks.collectionChat,
          minutesAgo: 320,
          unread: 1,
          context: 'SERVICE_JOB',
          jobId: collection.id,
        }
      : undefined,
    inspection?.providerId
      ? {
          members: [inspection.customerId, inspection.providerId],
          conversation: talks.inspectionDay,
          minutesAgo: 75,
          context: 'SERVICE_JOB',
          jobId: inspection.id,
          // Only used for its photos.
          listing: dealers[5],
          listingId: null,
        }
      : undefined,
    job?.providerId
      ? {
          members: [buyer, job.providerId],
          conversation: talks.onTheRoad,
          minutesAgo: 48,
          unread: 1,
          context: 'SERVICE_JOB',
          jobId: job.id,
        }
      : undefined,
  ];
  // The empty entries are dropped here and not beforehand, since filtering first would shift the
  // indexes.
  roomsIn(state).push(
    ...plans.flatMap((plan, index) => (plan ? [createSampleRoom(state, plan, index)] : [])),
  );
}
