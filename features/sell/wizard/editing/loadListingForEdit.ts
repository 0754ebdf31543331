/*
 * Fetches a listing, its damage records and the id of the seller the user acts for, all in
 * parallel, and turns them into the starting point of an edit. A listing that may not be edited is
 * still returned, with the reason beside it, so the caller has to check `blockedReason`. If one of
 * the requests fails, the whole load rejects.
 */
import { pathSegment } from '@/core/requests/apiClient';
import { request } from '@/core/requests/request';
import { useAuthStore } from '@/core/session/authStore';
import { getDealerAccess } from '@/data/dealership/dealerAccess';
import type { ApiListing } from '@/data/listings/apiListing';
import type { DamageRecord } from '@/data/listings/damageApi';
import { addHasBids } from '@/features/sell/wizard/addHasBids';
import { damageRecordToEntry } from '@/features/sell/wizard/form/damageEntries';
import { applyDependentAnswers, formFromListing } from '@/features/sell/wizard/form/formValues';
import type { EditedListing } from '@/features/sell/wizard/sellWizard';

/** Listings that dealership staff create belong to the dealership's owner. */
async function getActingSellerId(): Promise<string | undefined> {
  const { user } = useAuthStore.getState();
  // Only staff need the extra request. Without a signed-in user the result is undefined, which
  // blocks any listing that names a seller.
  return user?.isDealerStaff ? (await getDealerAccess()).ownerUserId : user?.id;
}

function getBlockedReason({ status, seller }: ApiListing, sellerId: string | undefined): string | null {
  // A listing without a seller id passes this check. Ownership comes first, so someone else's sold
  // listing gives this reason.
  if (seller?.id && seller.id !== sellerId)
    return 'This listing belongs to someone else. Only they can edit it.';
  return status === 'SOLD' ? 'This vehicle is sold, so its listing can no longer be changed.' : null;
}

export async function loadListingForEdit(
  listingId: string,
): Promise<EditedListing & { blockedReason: string | null }> {
  const id = pathSegment(listingId);
  const [listing, damage, sellerId] = await Promise.all([
    request<ApiListing>('GET', `/listings/${id}`).then(addHasBids),
    request<DamageRecord[]>('GET', `/damage/${id}`),
    getActingSellerId(),
  ]);
  const damageRecords = damage.map((record) => damageRecordToEntry(record, listing.bodyType));
  return {
    listing,
    // Update dependent answers now, so that they don't count as changes by the seller.
    form: applyDependentAnswers({ ...formFromListing(listing), damageRecords }),
    blockedReason: getBlockedReason(listing, sellerId),
  };
}
