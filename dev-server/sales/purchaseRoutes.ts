import { randomUUID } from 'node:crypto';
import type { Account } from '../accounts/records';
import { documentReply, longDay, pounds } from '../files/documents';
import { listOf, oneOf, optional, paging, text } from '../kit/fields';
import { found, refuse } from '../kit/refusals';
import { type Area, dealer, get, paged, post } from '../kit/routes';
import { now } from '../kit/time';
import type { World } from '../kit/world';
import { actingId } from '../listings/records';
import { purchasesOf } from './deals';
import {
  isSettled,
  mayHandle,
  purchaseDetail,
  purchaseRow,
  type ReconciledPurchase,
  reconciledIn,
  sellerOf,
} from './purchases';
import { type InspectionNote, isRetail, noteKinds, type Sale } from './records';

const purchase = (world: World, user: Account, id: string): Sale =>
  found(
    purchasesOf(world, user).find((sale) => sale.id === id),
    'This purchase',
  );

const reconciledOf = (world: World, user: Account): ReconciledPurchase[] =>
  [...reconciledIn(world).values()].filter(({ buyerId }) => buyerId === actingId(world, user));

const reconciledView = ({ buyerId, ...record }: ReconciledPurchase) => ({
  ...record,
  purchaseDate: record.collectedAt,
  buyerCollectedAt: record.collectedAt,
});

const reconciled = (world: World, user: Account, id: string): ReconciledPurchase =>
  found(
    reconciledOf(world, user).find((record) => record.id === id),
    'This purchase record',
  );

const noteView = ({ authorId, ...note }: InspectionNote, user: Account) => ({
  ...note,
  byYou: authorId === user.id,
});

const members = dealer('VIEW_PURCHASES');

const NOTE =
  'A Velostra purchase record is not a VAT invoice or independent proof of payment.\nKeep your seller invoice and bank transfer evidence with your accounts.';

/** What a dealership has bought, at auction and on Retail. */
export const purchases: Area = {
  routes: [
    get('/dealers/purchases', members, paging, ({ world, user, query }) => {
      const sales = purchasesOf(world, user);
      return paged(
        sales.map((sale) => purchaseRow(world, sale)),
        query,
      );
    }),

    get(
      '/dealers/purchases/listing-lookup',
      members,
      { listingIds: listOf(text({ max: 100 })) },
      ({ world, user, query }) =>
        purchasesOf(world, user)
          .filter(({ listingId }) => query.listingIds.includes(listingId))
          .map(({ id, listingId }) => ({ listingId, id })),
    ),

    get('/dealers/purchases/reconciled', members, {}, ({ world, user }) =>
      reconciledOf(world, user).map(reconciledView),
    ),

    get('/dealers/purchases/reconciled/:id', members, {}, ({ world, user, params }) =>
      reconciledView(reconciled(world, user, params.id)),
    ),

    get('/dealers/purchases/reconciled/:id/receipt.pdf', members, {}, ({ world, user, params }) => {
      const record = reconciled(world, user, params.id);
      return documentReply({
        name: `velostra-acquisition-${record.id}`,
        title: 'Owner-confirmed acquisition',
        rows: [
          ['Vehicle', record.vehicleTitle],
          ['Registration', record.registration],
          ['Original auction seller', record.sellerName],
          ['Original auction listed', longDay(record.originalListedAt)],
          ['Collection date', longDay(record.collectedAt)],
          ['Agreed price', record.purchasePrice === null ? 'Not yet recorded' : pounds(record.purchasePrice)],
          ['Record reference', `VLR-REC-${record.id.slice(0, 8).toUpperCase()}`],
        ],
        note: NOTE,
      });
    }),

    get('/dealers/purchases/:id', members, {}, ({ world, user, params }) =>
      purchaseDetail(world, purchase(world, user, params.id)),
    ),

    get('/dealers/purchases/:id/seller', members, {}, ({ world, user, params }) => {
      const sale = purchase(world, user, params.id);
      const { account, company, sellerName } = sellerOf(world, sale);
      const contactUnlocked = isSettled(sale);
      return {
        sellerName,
        sellerCompany: company?.companyName,
        contactUnlocked,
        ...(contactUnlocked && {
          sellerPhone: company?.phone || account?.phone,
          sellerEmail: account?.email,
          sellerAddress: company?.businessAddress || account?.address,
        }),
      };
    }),

    get('/dealers/purchases/:id/receipt.pdf', members, {}, ({ world, user, params }) => {
      const sale = purchase(world, user, params.id);
      const { id, advert, price, agreedAt, collectedAt } = sale;
      const { company, sellerName } = sellerOf(world, sale);
      if (!collectedAt || !isSettled(sale)) {
        refuse(409, 'There is a receipt once you have confirmed that the vehicle was collected.');
      }
      return documentReply({
        name: `velostra-purchase-${id}`,
        title: 'Vehicle purchase',
        rows: [
          ['Vehicle', advert.title],
          ['Registration', advert.vrm || 'Not provided'],
          ['Seller', company?.companyName || sellerName || 'Private seller'],
          ['Sale channel', isRetail(sale) ? 'Retail' : 'Auction'],
          ['Agreed price', pounds(price)],
          ['Purchased', longDay(agreedAt)],
          ['Collected', longDay(collectedAt)],
          ['Reference', id.slice(0, 8).toUpperCase()],
        ],
        note: NOTE,
      });
    }),

    get('/dealers/purchases/:id/inspection-notes', members, {}, ({ world, user, params }) => ({
      enabled: true,
      canAdd: mayHandle(world, user),
      notes: purchase(world, user, params.id).notes.map((note) => noteView(note, user)),
    })),

    post(
      '/dealers/purchases/:id/inspection-notes',
      members,
      {
        kind: oneOf(noteKinds),
        part: optional(text({ max: 80 })),
        description: text({ min: 3, max: 2000 }),
      },
      ({ world, user, params, body }) => {
        const { notes } = purchase(world, user, params.id);
        if (!mayHandle(world, user)) refuse(403, 'Your role in this dealership does not include this.');
        const [part, description] = [body.part?.trim() || undefined, body.description.trim()];
        // Sent again, because the first answer got lost.
        const known = notes.find(
          (note) =>
            note.authorId === user.id &&
            note.kind === body.kind &&
            note.part === part &&
            note.description === description,
        );
        if (known) return noteView(known, user);
        const note: InspectionNote = {
          id: randomUUID(),
          authorId: user.id,
          kind: body.kind,
          part,
          description,
          createdAt: now(),
        };
        notes.push(note);
        return noteView(note, user);
      },
    ),
  ],
};
