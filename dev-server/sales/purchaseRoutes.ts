/*
 * Serves a dealer's purchases: lists, details, the seller's contact details, PDF receipts and
 * inspection notes. Handlers for ordinary purchases start from the sales that `purchasesOf`
 * returns for the user, so a purchase outside that list gets the same answer as an unknown id.
 * Reconciled purchases come from their own store and have separate list, detail and receipt
 * routes. All routes share one access check, and adding a note also needs a role that may manage
 * purchases. Replies are built as views, and the one change to stored data is the new note.
 */
import { randomUUID } from 'node:crypto';
import type { Account } from '../accounts/records';
import { formatLongDate, formatPoundsAndPence, pdfReply } from '../files/pdfReply';
import { requireFound, throwHttpError } from '../kit/httpError';
import { get, pagedReply, post, type Router, requireDealer } from '../kit/routes';
import type { ServerState } from '../kit/serverState';
import { now } from '../kit/time';
import { listOf, oneOf, optional, pagingFields, text } from '../kit/validation';
import { actingUserId } from '../listings/records';
import { purchasesOf } from './deals';
import {
  isBuyerFeePaid,
  mayManagePurchases,
  purchaseDetail,
  purchaseRow,
  type ReconciledPurchase,
  reconciledPurchasesIn,
  sellerOf,
} from './purchases';
import { type InspectionNote, isRetail, noteKinds, type Sale } from './records';

/**
 * The search covers only the user's own purchases, so this lookup is also the ownership check.
 */
const requirePurchase = (state: ServerState, user: Account, id: string): Sale =>
  requireFound(
    purchasesOf(state, user).find((sale) => sale.id === id),
    'This purchase',
  );

/**
 * Matches on `actingUserId`, not `user.id`, because a purchase belongs to the account that the
 * user acts for.
 */
const getReconciledPurchases = (state: ServerState, user: Account): ReconciledPurchase[] =>
  [...reconciledPurchasesIn(state).values()].filter(({ buyerId }) => buyerId === actingUserId(state, user));

/**
 * Takes `buyerId` out of the reply. These records have no separate agreement date, so
 * `collectedAt` also fills `purchaseDate` and `buyerCollectedAt`, the names that the rows of
 * ordinary purchases use.
 */
const reconciledView = ({ buyerId, ...record }: ReconciledPurchase) => ({
  ...record,
  purchaseDate: record.collectedAt,
  buyerCollectedAt: record.collectedAt,
});

const requireReconciledPurchase = (state: ServerState, user: Account, id: string): ReconciledPurchase =>
  requireFound(
    getReconciledPurchases(state, user).find((record) => record.id === id),
    'This purchase record',
  );

/**
 * Replaces the author's id with a flag. It compares with `user.id`, so a note by a colleague in
 * the same dealership has `byYou: false`.
 */
const noteView = ({ authorId, ...note }: InspectionNote, user: Account) => ({
  ...note,
  byYou: authorId === user.id,
});

const requirePurchaseAccess = requireDealer('VIEW_PURCHASES');

const RECEIPT_NOTE =
  'A Velostra purchase record is not a VAT invoice or independent proof of payment.\nKeep your seller invoice and bank transfer evidence with your accounts.';

export const purchases: Router = {
  routes: [
    get('/dealers/purchases', requirePurchaseAccess, pagingFields, ({ state, user, query }) => {
      // Rows are built for all the purchases, and `pagedReply` then applies the paging fields from
      // the query.
      const sales = purchasesOf(state, user);
      return pagedReply(
        sales.map((sale) => purchaseRow(state, sale)),
        query,
      );
    }),

    get(
      '/dealers/purchases/listing-lookup',
      requirePurchaseAccess,
      { listingIds: listOf(text({ max: 100 })) },
      ({ state, user, query }) =>
        purchasesOf(state, user)
          .filter(({ listingId }) => query.listingIds.includes(listingId))
          .map(({ id, listingId }) => ({ listingId, id })),
    ),

    get('/dealers/purchases/reconciled', requirePurchaseAccess, {}, ({ state, user }) =>
      getReconciledPurchases(state, user).map(reconciledView),
    ),

    get('/dealers/purchases/reconciled/:id', requirePurchaseAccess, {}, ({ state, user, params }) =>
      reconciledView(requireReconciledPurchase(state, user, params.id)),
    ),

    get(
      '/dealers/purchases/reconciled/:id/receipt.pdf',
      requirePurchaseAccess,
      {},
      ({ state, user, params }) => {
        const record = requireReconciledPurchase(state, user, params.id);
        // The reference uses the first eight characters of the id, so an id that starts with
        // `3f2a9c1e-` gives `VLR-REC-3F2A9C1E`. The price is compared with null, so a price of 0
        // would be printed as an amount.
        return pdfReply({
          name: `velostra-acquisition-${record.id}`,
          title: 'Owner-confirmed acquisition',
          rows: [
            ['Vehicle', record.vehicleTitle],
            ['Registration', record.registration],
            ['Original auction seller', record.sellerName],
            ['Original auction listed', formatLongDate(record.originalListedAt)],
            ['Collection date', formatLongDate(record.collectedAt)],
            [
              'Agreed price',
              record.purchasePrice === null ? 'Not yet recorded' : formatPoundsAndPence(record.purchasePrice),
            ],
            ['Record reference', `VLR-REC-${record.id.slice(0, 8).toUpperCase()}`],
          ],
          note: RECEIPT_NOTE,
        });
      },
    ),

    get('/dealers/purchases/:id', requirePurchaseAccess, {}, ({ state, user, params }) =>
      purchaseDetail(state, requirePurchase(state, user, params.id)),
    ),

    get('/dealers/purchases/:id/seller', requirePurchaseAccess, {}, ({ state, user, params }) => {
      const sale = requirePurchase(state, user, params.id);
      const { account, company, sellerName } = sellerOf(state, sale);
      // Retail purchases are unlocked from the start, and auction purchases once `soldAt` is set.
      // While this is false, the spread below adds nothing, so the contact fields are absent from
      // the reply instead of null. An empty company phone or address falls back to the one on the
      // account.
      const contactUnlocked = isBuyerFeePaid(sale);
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

    get('/dealers/purchases/:id/receipt.pdf', requirePurchaseAccess, {}, ({ state, user, params }) => {
      const sale = requirePurchase(state, user, params.id);
      const { id, listingSnapshot, price, agreedAt, collectedAt } = sale;
      const { company, sellerName } = sellerOf(state, sale);
      // Both conditions are needed: the receipt prints the collection date, and an auction sale
      // also needs its buyer fee paid. The throw also means that `collectedAt` is set in the rows
      // below.
      if (!collectedAt || !isBuyerFeePaid(sale)) {
        throwHttpError(409, 'There is a receipt once you have confirmed that the vehicle was collected.');
      }
      // The title and registration come from the snapshot, so later edits to the listing don't
      // change the receipt. The seller's name is looked up when the receipt is requested.
      return pdfReply({
        name: `velostra-purchase-${id}`,
        title: 'Vehicle purchase',
        rows: [
          ['Vehicle', listingSnapshot.title],
          ['Registration', listingSnapshot.vrm || 'Not provided'],
          ['Seller', company?.companyName || sellerName || 'Private seller'],
          ['Sale channel', isRetail(sale) ? 'Retail' : 'Auction'],
          ['Agreed price', formatPoundsAndPence(price)],
          ['Purchased', formatLongDate(agreedAt)],
          ['Collected', formatLongDate(collectedAt)],
          ['Reference', id.slice(0, 8).toUpperCase()],
        ],
        note: RECEIPT_NOTE,
      });
    }),

    get('/dealers/purchases/:id/inspection-notes', requirePurchaseAccess, {}, ({ state, user, params }) => ({
      enabled: true,
      canAdd: mayManagePurchases(state, user),
      notes: requirePurchase(state, user, params.id).notes.map((note) => noteView(note, user)),
    })),

    post(
      '/dealers/purchases/:id/inspection-notes',
      requirePurchaseAccess,
      {
        kind: oneOf(noteKinds),
        part: optional(text({ max: 80 })),
        description: text({ min: 3, max: 2000 }),
      },
      ({ state, user, params, body }) => {
        // The lookup comes before the role check, so a user without this purchase gets the
        // not-found answer whatever their role. The push below adds to this array, which belongs
        // to the sale.
        const { notes } = requirePurchase(state, user, params.id);
        if (!mayManagePurchases(state, user))
          throwHttpError(403, 'Your dealership role does not allow this.');
        // Normalises the text before the comparison and the save. " Door " and "Door" count as the
        // same part, and a blank part becomes undefined, just like one that was left out.
        const [part, description] = [body.part?.trim() || undefined, body.description.trim()];
        // A retry after a lost response returns the existing note.
        const existing = notes.find(
          (note) =>
            note.authorId === user.id &&
            note.kind === body.kind &&
            note.part === part &&
            note.description === description,
        );
        // The match includes the author, so two colleagues can each add the same words, but one
        // person can't store them twice on the same purchase.
        if (existing) return noteView(existing, user);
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
