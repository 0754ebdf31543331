/*
 * Serves a listing's history check as a summary for the app and as a PDF to download. Both routes
 * first make sure that the user may see the listing, then go through summaryOf, so the PDF is
 * there only when the summary says so. The PDF's text is built from the same findings as the
 * summary.
 */
import { throwHttpError } from '../kit/httpError';
import { pdfPage } from '../kit/pdf';
import { get, Reply, type Router, requireUser } from '../kit/routes';
import type { ServerState } from '../kit/serverState';
import { type Listing, requireVisibleListing } from '../listings/records';
import { getFindings, historyCheckOf, historySummary } from './records';

const summaryOf = (state: ServerState, listing: Listing) => {
  const check = historyCheckOf(state, listing);
  return check ? historySummary(state, listing, check) : null;
};

function createReportPdf(listing: Listing) {
  const { vrm, vin, title, year, color } = listing;
  const findings = Object.values(getFindings(listing));
  return pdfPage([
    { text: 'Vehicle history report', size: 24, bold: true },
    { text: [year, title, color].filter(Boolean).join(', '), size: 13 },
    { text: `Registration: ${vrm || 'none'}   VIN: ${vin ?? 'not supplied'}` },
    { text: '' },
    {
      text: findings.length > 0 ? 'Please read before you buy' : 'No adverse records found',
      size: 15,
      bold: true,
    },
    ...findings.map((text) => ({ text })),
    { text: '' },
    { text: 'Sample report from the dev server. No register has been searched.', size: 9 },
  ]);
}

/** Signed-in users can read the check of any listing that they can see, no matter who has paid for it. */
export const historyChecks: Router = {
  routes: [
    get('/hpi/listing/:id/summary', requireUser, {}, ({ state, user, params }) =>
      summaryOf(state, requireVisibleListing(state, user, params.id)),
    ),

    get('/hpi/listing/:id/pdf', requireUser, {}, ({ state, user, params }) => {
      const listing = requireVisibleListing(state, user, params.id);
      const summary = summaryOf(state, listing);
      // Pending checks and those in the older format have no hasPdf, so they get 404 just like a
      // listing without a check.
      if (!summary || !('hasPdf' in summary))
        throwHttpError(404, 'There is no report document for this vehicle yet.');
      // Keeps only letters, digits and underscores, so that spaces or quotes can't break the
      // header: AB12 CDE becomes AB12CDE.
      const name = `history-report-${(listing.vrm || 'vehicle').replace(/\W/g, '')}.pdf`;
      return new Reply(createReportPdf(listing), 200, {
        'content-type': 'application/pdf',
        'content-disposition': `attachment; filename="${name}"`,
      });
    }),
  ],
};
