import { pdfPage } from '../kit/pdf';
import { refuse } from '../kit/refusals';
import { type Area, get, Reply, signedIn } from '../kit/routes';
import type { World } from '../kit/world';
import { type Listing, shownListing } from '../listings/records';
import { findingsOn, historyCheckOf, historySummary } from './records';

const summaryOf = (world: World, listing: Listing) => {
  const check = historyCheckOf(world, listing);
  return check ? historySummary(world, listing, check) : null;
};

function reportOn(listing: Listing) {
  const { vrm, vin, title, year, color } = listing;
  const findings = Object.values(findingsOn(listing));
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
    { text: 'Sample report of the local marketplace. No register has been searched.', size: 9 },
  ]);
}

/** What registers know of a vehicle's past. Whoever pays for the check, all buyers may read it. */
export const historyChecks: Area = {
  routes: [
    get('/hpi/listing/:id/summary', signedIn, {}, ({ world, user, params }) =>
      summaryOf(world, shownListing(world, user, params.id)),
    ),

    get('/hpi/listing/:id/pdf', signedIn, {}, ({ world, user, params }) => {
      const listing = shownListing(world, user, params.id);
      const summary = summaryOf(world, listing);
      if (!summary || !('hasPdf' in summary))
        refuse(404, 'There is no report document for this vehicle yet.');
      const name = `history-report-${(listing.vrm || 'vehicle').replace(/\W/g, '')}.pdf`;
      return new Reply(reportOn(listing), 200, {
        'content-type': 'application/pdf',
        'content-disposition': `attachment; filename="${name}"`,
      });
    }),
  ],
};
