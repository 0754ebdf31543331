/*
 * Lets a developer watch and steer the dev server through routes open to anyone. The outbox is
 * shown as a page and as JSON, a posted plan sets the current faults, and another post resets the
 * state. The handlers keep nothing themselves: each works on the shared state it receives.
 */
import { escapeHtml, htmlPage } from './htmlPage';
import { throwHttpError } from './httpError';
import type { Mail } from './outbox';
import { anyone, get, post, type Router, rawJson, redirect } from './routes';
import { boolean, number, optional, text } from './validation';

/**
 * Every text of the mail goes through escapeHtml, as the result is put into the page as it is. A
 * mail without a code or link gets no element for it.
 */
const mailCard = ({ to, subject, text, link, code, sentAt }: Mail) => `<article class="card">
<p class="soft">To ${escapeHtml(to)} · ${new Date(sentAt).toLocaleTimeString('en-GB')}</p>
<h2>${escapeHtml(subject)}</h2>
${text.map((paragraph) => `<p>${escapeHtml(paragraph)}</p>`).join('')}
${code ? `<p class="code">${escapeHtml(code)}</p>` : ''}
${link ? `<a class="button" href="${escapeHtml(link.url)}">${escapeHtml(link.label)}</a>` : ''}
</article>`;

export const development: Router = {
  routes: [
    get('/health', anyone, {}, () => ({ status: 'ok' })),

    get('/', anyone, {}, () => redirect('/outbox')),

    get('/outbox', anyone, {}, ({ state }) => {
      const mails = state.outbox.mails.map(mailCard).join('');
      // Joining no cards gives an empty string, which is falsy, so this hint takes their place.
      const empty =
        '<p class="soft">Nothing has been sent yet. Reload this page after the next step in the app.</p>';
      return htmlPage(
        'Outbox',
        `<h1>Outbox</h1><p class="soft">Emails that Velostra would have sent.</p>${mails || empty}`,
      );
    }),

    get('/outbox.json', anyone, {}, ({ state }) => rawJson(state.outbox.mails)),

    post(
      '/dev/faults',
      anyone,
      {
        delayMs: optional(number({ min: 0, max: 60_000 })),
        failPaths: optional(text()),
        status: optional(number({ min: 400, max: 599, integer: true })),
        offline: optional(boolean()),
        dropSockets: optional(boolean()),
        socketsDown: optional(boolean()),
        confirmPaymentsAfterMs: optional(number({ min: 0 })),
      },
      ({ state, body }) => {
        try {
          // An invalid failPaths throws while the new plan is still being built, so the plan set
          // before stays in force.
          state.faults.set(body);
        } catch {
          throwHttpError(400, 'failPaths must be a regular expression.');
        }
      },
    ),

    post('/dev/reset', anyone, {}, ({ state }) => state.reset()),
  ],
};
