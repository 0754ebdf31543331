import { download } from '@/core/download';
import { historyPath } from '@/data/historyChecks/historyApi';
import { openDocument } from '@/platform/openDocument';

/** Fetches the document of a history report and hands it to the app that the person chooses. */
export async function openHpiPdf(listingId: string, vrm?: string | null): Promise<void> {
  const vehicle = (vrm || 'vehicle').replace(/[^A-Za-z0-9]/g, '');
  const report = await download(`${historyPath(listingId)}/pdf`, {
    signedOut: 'Please sign in again to open this report.',
    failure: 'Could not download the report PDF.',
  });
  await openDocument(`Velostra_Vehicle_History_Report_${vehicle}.pdf`, report);
}
