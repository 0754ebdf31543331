import { createHash, randomBytes } from 'node:crypto';
import { number, oneOf, optional, orNull, paging, text } from '../kit/fields';
import { found, refuse } from '../kit/refusals';
import { type Area, get, only, pageOf, patch, post, Reply } from '../kit/routes';
import type { World } from '../kit/world';
import {
  connectionOf,
  type InsuranceRequest,
  insuranceRequestsIn,
  isConfigured,
  isPublicAddress,
} from './records';

const partner = only('INSURANCE_PARTNER');

const requestsFor = (world: World, id: string) =>
  insuranceRequestsIn(world).filter(({ partnerId }) => partnerId === id);

const requestView = ({ partnerId, ...request }: InsuranceRequest) => request;

function settingsView(world: World, partnerId: string) {
  const connection = connectionOf(world, partnerId);
  const { companyName, callbackUrl, apiKeyHint } = connection;
  return { companyName, callbackUrl, apiKeyHint, isConfigured: isConfigured(connection) };
}

/** Where insurers answer the customers who ask for a quote. */
export const insurance: Area = {
  routes: [
    get('/insurance/partner', partner, paging, ({ world, user, query }) => {
      const { data, total } = pageOf(requestsFor(world, user.id).map(requestView), query);
      return new Reply({ success: true, data, total });
    }),

    get('/insurance/partner/stats', partner, {}, ({ world, user }) => {
      const requests = requestsFor(world, user.id);
      const count = (wanted: InsuranceRequest['status']) =>
        requests.filter(({ status }) => status === wanted).length;
      return {
        pending: count('PENDING'),
        approved: count('QUOTED'),
        rejected: count('REJECTED'),
        totalValue: requests.reduce((sum, { quotedPrice }) => sum + (quotedPrice ?? 0), 0),
      };
    }),

    get('/insurance/partner/settings', partner, {}, ({ world, user }) => settingsView(world, user.id)),

    patch(
      '/insurance/partner/settings',
      partner,
      { companyName: text({ min: 2, max: 120 }), callbackUrl: orNull(text({ max: 500 })) },
      ({ world, user, body: { companyName, callbackUrl } }) => {
        if (callbackUrl !== null && !isPublicAddress(callbackUrl)) {
          refuse(400, 'The callback URL must be a public address that begins with https://.');
        }
        Object.assign(connectionOf(world, user.id), { companyName, callbackUrl });
        return settingsView(world, user.id);
      },
    ),

    post('/insurance/partner/api-key/regenerate', partner, {}, ({ world, user }) => {
      const connection = connectionOf(world, user.id);
      if (!isConfigured(connection)) refuse(409, 'Save your partner settings first.');
      const apiKey = `vlo_live_${randomBytes(20).toString('hex')}`;
      connection.keyHash = createHash('sha256').update(apiKey).digest();
      connection.apiKeyHint = `vlo_live_…${apiKey.slice(-4)}`;
      return { apiKey, apiKeyHint: connection.apiKeyHint };
    }),

    patch(
      '/insurance/:id/status',
      partner,
      {
        status: oneOf(['QUOTED', 'REJECTED']),
        quotedPrice: optional(number()),
        coverageType: optional(text({ min: 2, max: 120 })),
      },
      ({ world, user, params, body: { status, quotedPrice, coverageType } }) => {
        const request = found(
          requestsFor(world, user.id).find(({ id }) => id === params.id),
          'This request',
        );
        if (request.status !== 'PENDING') refuse(409, 'This request has been answered already.');
        if (status === 'QUOTED') {
          if (!quotedPrice || quotedPrice <= 0) refuse(400, 'A quote needs a premium greater than £0.');
          if (!coverageType) refuse(400, 'A quote needs the cover that it is for.');
          Object.assign(request, { quotedPrice, coverageType });
        }
        request.status = status;
        world.outbox.send({
          to: request.user.email,
          subject: `Your insurance request: ${request.listing?.title ?? 'your vehicle'}`,
          text: [
            status === 'QUOTED'
              ? `${connectionOf(world, user.id).companyName || 'Our partner'} offers ${coverageType} cover for £${quotedPrice?.toFixed(2)} a year.`
              : 'Our partner can’t offer you a quote for this vehicle.',
          ],
        });
        return requestView(request);
      },
    ),
  ],
};
