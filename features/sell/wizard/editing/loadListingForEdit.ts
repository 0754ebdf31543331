import { pathSegment } from '@/core/apiClient';
import { request } from '@/core/request';
import type { ApiListing } from '@/data/listings/apiListing';
import type { DamageRecord } from '@/features/vehicle/offered/damage/damagePins';
import { damageRecordToEntry } from '../form/damageEntries';
import { formFromListing } from '../form/formValues';
import type { EditedListing } from '../sellWizard';

export async function loadListingForEdit(listingId: string): Promise<EditedListing> {
  const id = pathSegment(listingId);
  const [listing, damage] = await Promise.all([
    request<ApiListing>('GET', `/listings/${id}`),
    request<DamageRecord[]>('GET', `/damage/${id}`),
  ]);
  const damageRecords = damage.map((record) => damageRecordToEntry(record, listing.bodyType));
  return { listing, form: { ...formFromListing(listing), damageRecords } };
}
