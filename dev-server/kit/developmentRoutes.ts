import { flag, number, optional, text } from './fields';
import type { Mail } from './outbox';
import { asText, page } from './page';
import { refuse } from './refusals';
import { type Area, anyone, bare, get, post, redirect } from './routes';

const mailCard = ({ to, subject, text, link, code, sentAt }: Mail) => `<article class="card">
<p class="soft">To ${asText(to)} · ${new Date(sentAt).toLocaleTimeString('en-GB')}</p>
<h2>${asText(subject)}</h2>
${text.map((paragraph) => `<p>${asText(paragraph)}</p>`).join('')}
${code ? `<p class="code">${asText(code)}</p>` : ''}
${link ? `<a class="button" href="${asText(link.address)}">${asText(link.label)}</a>` : ''}
</article>`;

/** What developers and tests use: the sent e-mails, troubles on demand, a fresh start. */
export const development: Area = {
  routes: [
    get('/health', anyone, {}, () => ({ status: 'ok' })),

    get('/', anyone, {}, () => redirect('/outbox')),

    get('/outbox', anyone, {}, ({ world }) => {
      const mails = world.outbox.mails.map(mailCard).join('');
      const empty =
        '<p class="soft">Nothing has been sent yet. Reload this page after the next step in the app.</p>';
      return page(
        'Outbox',
        `<h1>Outbox</h1><p class="soft">E-mails that Velostra would have sent.</p>${mails || empty}`,
      );
    }),

    get('/outbox.json', anyone, {}, ({ world }) => bare(world.outbox.mails)),

    post(
      '/dev/faults',
      anyone,
      {
        delayMs: optional(number({ min: 0, max: 60_000 })),
        failPaths: optional(text()),
        status: optional(number({ min: 400, max: 599, whole: true })),
        offline: optional(flag()),
        dropLive: optional(flag()),
        liveDown: optional(flag()),
        confirmPaymentsAfterMs: optional(number({ min: 0 })),
      },
      ({ world, body }) => {
        try {
          world.faults.set(body);
        } catch {
          refuse(400, 'failPaths must be a regular expression.');
        }
      },
    ),

    post('/dev/reset', anyone, {}, ({ world }) => world.reset()),
  ],
};
