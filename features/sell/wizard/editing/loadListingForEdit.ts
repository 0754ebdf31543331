import { pathSegment } from '@/core/requests/apiClient';
import { request } from '@/core/requests/request';
import type { ApiListing } from '@/data/listings/apiListing';
import type { DamageRecord } from '@/data/listings/damageApi';
import { damageRecordToEntry } from '@/features/sell/wizard/form/damageEntries';
import { formFromListing } from '@/features/sell/wizard/form/formValues';
import type { EditedListing } from '@/features/sell/wizard/sellWizard';

export async function loadListingForEdit(listingId: string): Promise<EditedListing> {
  const id = pathSegment(listingId);
  const [listing, damage] = await Promise.all([
    request<ApiListing>('GET', `/listings/${id}`),
    request<DamageRecord[]>('GET', `/damage/${id}`),
  ]);
  const damageRecords = damage.map((record) => damageRecordToEntry(record, listing.bodyType));
  return { listing, form: { ...formFromListing(listing), damageRecords } };
}
