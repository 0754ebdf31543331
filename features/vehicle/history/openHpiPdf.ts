import { openPdf } from '@/core/download';
import { historyPath } from '@/data/historyChecks/historyApi';

export const openHpiPdf = (listingId: string, vrm?: string | null): Promise<void> =>
  openPdf('Velostra_Vehicle_History_Report_', vrm || 'vehicle', `${historyPath(listingId)}/pdf`, {
    signedOut: 'Please sign in again to open this report.',
    failure: 'Could not download the report PDF.',
  });
