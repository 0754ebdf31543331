/*
 * Sends cancellation requests to the server, lists them, and answers or withdraws them. A new
 * request goes out as a multipart form, because it carries files; the later steps address an
 * existing request by its id. The evidence rules aren't applied here, so a caller has to check the
 * request before sending it.
 */
import { pathSegment } from '@/core/requests/apiClient';
import { request, send } from '@/core/requests/request';
import { getUploadTimeout } from '@/data/uploads';
import { appendFileToForm } from '@/platform/localFile';
import type { SaleCancellation, SaleCancellationReason } from './saleCancellation';
import { type CancellationEvidenceFile, MAX_EVIDENCE_BYTES } from './saleCancellationRules';

interface CancellationRequest {
  listingId: string;
  reason: SaleCancellationReason;
  details: string;
  evidence: readonly CancellationEvidenceFile[];
}

export async function createSaleCancellation({
  listingId,
  reason,
  details,
  evidence,
}: CancellationRequest): Promise<SaleCancellation> {
  const form = new FormData();
  form.append('listingId', listingId);
  form.append('reason', reason);
  // Details of nothing but spaces are left out of the form instead of being sent as an empty
  // field.
  if (details.trim()) form.append('details', details.trim());
  // Files are appended one at a time, so they stand in the form in the order of the selection, and
  // a failure stops the request before it is sent.
  for (const file of evidence) await appendFileToForm(form, 'evidence', file);
  const timeoutMs = getUploadTimeout(evidence, MAX_EVIDENCE_BYTES);
  return request<SaleCancellation>('POST', '/sale-cancellations', form, { timeoutMs });
}

/**
 * Returns the cancellation requests for sales and purchases of the user or their dealership. With `scope`, returns only
 * those for purchases. Without it, administrators get all requests. Staff only get what their permissions allow.
 */
export const getMySaleCancellations = async (scope?: 'purchase-history'): Promise<SaleCancellation[]> =>
  (await send<SaleCancellation[]>('GET', `/sale-cancellations/mine${scope ? `?scope=${scope}` : ''}`)) ?? [];

/**
 * The id goes through `pathSegment` because it becomes part of the URL path.
 */
const getCancellationPath = (id: string) => `/sale-cancellations/${pathSegment(id)}`;

export const respondToSaleCancellation = (id: string, decision: 'ACCEPT' | 'REJECT', note?: string) =>
  send('POST', `${getCancellationPath(id)}/respond`, { decision, note });

export const withdrawSaleCancellation = (id: string) => send('POST', `${getCancellationPath(id)}/withdraw`);
