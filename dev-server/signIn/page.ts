/*
 * Builds the HTML page on which a developer picks an existing login, enters a new one or cancels.
 * All three lead to `callback`, relative to the page's own URL, and carry on the query, so the
 * redirect URL and any PKCE challenge survive the choice. Cancelling is the one that adds no
 * `email`.
 */
import { escapeHtml, htmlPage } from '../kit/htmlPage';
import type { Reply } from '../kit/routes';
import type { ServerState } from '../kit/serverState';
import { signInRecordsIn } from './records';

/** Stands in for the sign-in page of Google or Apple. Each choice opens `callback` with the query of this page. */
export function signInPage(state: ServerState, provider: 'google' | 'apple', query: URLSearchParams): Reply {
  const service = provider === 'google' ? 'Google' : 'Apple';
  const choices = [...signInRecordsIn(state).logins.values()]
    .filter(({ emailConfirmedAt }) => emailConfirmedAt)
    .map(({ email, metadata }) => {
      const choice = new URLSearchParams([...query, ['email', email]]);
      const name = escapeHtml(`${metadata.first_name ?? ''} ${metadata.last_name ?? ''}`.trim() || email);
      return `<a class="card" href="callback?${escapeHtml(String(choice))}"><h2>${name}</h2><span class="soft">${escapeHtml(email)}</span></a>`;
    });
  // Submitting a GET form replaces the query of its `action`, so the values have to travel as
  // hidden inputs.
  const hiddenInputs = [...query].map(
    ([name, value]) => `<input type="hidden" name="${escapeHtml(name)}" value="${escapeHtml(value)}">`,
  );
  return htmlPage(
    `Sign in with ${service}`,
    `<h1>Sign in with ${service}</h1>
<p class="soft">This page stands in for ${service}'s own. Choose who you are.</p>
${choices.join('')}
<form class="card" action="callback"><h2>Someone new</h2>${hiddenInputs.join('')}
<label>Full name<input name="name" autocomplete="off" required></label>
<label>Email address<input name="email" type="email" autocomplete="off" required></label>
<button>Continue</button></form>
<a class="quiet" href="callback?${escapeHtml(String(query))}">Cancel</a>`,
  );
}
