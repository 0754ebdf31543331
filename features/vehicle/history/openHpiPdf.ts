import { ApiError } from '@/core/requests/apiClient';
import { endAfter } from '@/core/requests/within';
import { getAccessToken } from '@/core/session/authClient';
import { settings } from '@/core/settings';
import { historyPath } from '@/data/historyChecks/historyApi';
import { openPdf } from '@/platform/openDocument';

const TIME_LIMIT = 60_000;

const download = (address: string, token: string): Promise<ArrayBuffer> =>
  endAfter(TIME_LIMIT, async (signal) => {
    try {
      const reply = await fetch(address, { headers: { Authorization: `Bearer ${token}` }, signal });
      if (reply.status !== 200) throw new Error('Could not download the report PDF.');
      return await reply.arrayBuffer();
    } catch (error) {
      throw signal.aborted ? new ApiError('REQUEST_TIMEOUT') : error;
    }
  });

/** Fetches the document of a history report and hands it to the app that the person chooses. */
export async function openHpiPdf(listingId: string, vrm?: string | null): Promise<void> {
  const token = await getAccessToken();
  if (!token) throw new Error('Please sign in again to open this report.');
  const vehicle = (vrm || 'vehicle').replace(/[^A-Za-z0-9]/g, '');
  const report = await download(`${settings.API_BASE_URL}${historyPath(listingId)}/pdf`, token);
  await openPdf(`Velostra_Vehicle_History_Report_${vehicle}.pdf`, report);
}
