/*
 * Lets an insurance partner read the requests sent to it, answer them, and manage its connection.
 * The signed-in user's id serves as the partner id throughout, so a partner reaches only its own
 * requests and settings. A request moves once from PENDING to QUOTED or REJECTED, and that step
 * also mails the person who asked. An API key can be made only after the settings have been saved.
 */
import { createHash, randomBytes } from 'node:crypto';
import { requireFound, throwHttpError } from '../kit/httpError';
import { get, paginate, patch, post, Reply, type Router, requireRole } from '../kit/routes';
import type { ServerState } from '../kit/serverState';
import { isPublicUrl } from '../kit/urls';
import { nullable, number, oneOf, optional, pagingFields, text } from '../kit/validation';
import { connectionOf, type InsuranceRequest, insuranceRequestsIn, isConfigured } from './records';

const requirePartner = requireRole('INSURANCE_PARTNER');

const requestsFor = (state: ServerState, id: string) =>
  insuranceRequestsIn(state).filter(({ partnerId }) => partnerId === id);

/**
 * Drops partnerId from what is sent; the rest goes out as stored.
 */
const requestView = ({ partnerId, ...request }: InsuranceRequest) => request;

function settingsView(state: ServerState, partnerId: string) {
  const connection = connectionOf(state, partnerId);
  const { companyName, callbackUrl, apiKeyHint } = connection;
  return { companyName, callbackUrl, apiKeyHint, isConfigured: isConfigured(connection) };
}

export const insurance: Router = {
  routes: [
    get('/insurance/partner', requirePartner, pagingFields, ({ state, user, query }) => {
      const { data, total } = paginate(requestsFor(state, user.id).map(requestView), query);
      return new Reply({ success: true, data, total });
    }),

    get('/insurance/partner/stats', requirePartner, {}, ({ state, user }) => {
      const requests = requestsFor(state, user.id);
      const count = (wanted: InsuranceRequest['status']) =>
        requests.filter(({ status }) => status === wanted).length;
      // Pending and rejected requests have no price and add 0, so totalValue is the sum of the
      // quotes.
      return {
        pending: count('PENDING'),
        approved: count('QUOTED'),
        rejected: count('REJECTED'),
        totalValue: requests.reduce((sum, { quotedPrice }) => sum + (quotedPrice ?? 0), 0),
      };
    }),

    get('/insurance/partner/settings', requirePartner, {}, ({ state, user }) => settingsView(state, user.id)),

    patch(
      '/insurance/partner/settings',
      requirePartner,
      { companyName: text({ min: 2, max: 120 }), callbackUrl: nullable(text({ max: 500 })) },
      ({ state, user, body: { companyName, callbackUrl } }) => {
        if (callbackUrl !== null && !isPublicUrl(callbackUrl)) {
          throwHttpError(400, 'The callback URL must be a public address that begins with https://.');
        }
        // Leaves keyHash and apiKeyHint alone, so saving the settings doesn't affect an existing
        // key.
        Object.assign(connectionOf(state, user.id), { companyName, callbackUrl });
        return settingsView(state, user.id);
      },
    ),

    post('/insurance/partner/api-key/regenerate', requirePartner, {}, ({ state, user }) => {
      const connection = connectionOf(state, user.id);
      if (!isConfigured(connection)) throwHttpError(409, 'Save your partner settings first.');
      // 20 random bytes give 40 hex digits after the prefix.
      const apiKey = `vlo_live_${randomBytes(20).toString('hex')}`;
      // There is room for one hash, so a new key replaces the one before. The key itself can't be
      // read back later, which is why the response below has to carry it.
      connection.keyHash = createHash('sha256').update(apiKey).digest();
      connection.apiKeyHint = `vlo_live_…${apiKey.slice(-4)}`;
      return { apiKey, apiKeyHint: connection.apiKeyHint };
    }),

    patch(
      '/insurance/:id/status',
      requirePartner,
      {
        status: oneOf(['QUOTED', 'REJECTED']),
        quotedPrice: optional(number()),
        coverageType: optional(text({ min: 2, max: 120 })),
      },
      ({ state, user, params, body: { status, quotedPrice, coverageType } }) => {
        // Searches only this partner's requests, so another partner's id gets the same answer as
        // one that doesn't exist.
        const request = requireFound(
          requestsFor(state, user.id).find(({ id }) => id === params.id),
          'This request',
        );
        if (request.status !== 'PENDING') throwHttpError(409, 'You have already replied to this request.');
        if (status === 'QUOTED') {
          // The price is optional in the body because a rejection has none, so a quote has to
          // check for it here. A missing price and 0 are both refused.
          if (!quotedPrice || quotedPrice <= 0)
            throwHttpError(400, 'A quote needs a premium greater than £0.');
          if (!coverageType) throwHttpError(400, 'Enter the type of cover for this quote.');
          // Runs after both checks, so a refused quote leaves the request as it was. A price sent
          // with a rejection is never stored.
          Object.assign(request, { quotedPrice, coverageType });
        }
        request.status = status;
        state.outbox.send({
          to: request.user.email,
          subject: `Your insurance request: ${request.listing?.title ?? 'your vehicle'}`,
          text: [
            status === 'QUOTED'
              ? `${connectionOf(state, user.id).companyName || 'Our partner'} offers ${coverageType} cover for £${quotedPrice?.toFixed(2)} a year.`
              : 'Our partner can’t offer you a quote for this vehicle.',
          ],
        });
        return requestView(request);
      },
    ),
  ],
};
