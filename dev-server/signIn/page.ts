import { asText, page } from '../kit/page';
import type { Reply } from '../kit/routes';
import type { World } from '../kit/world';
import { signInRecordsIn } from './records';

/** Asks who signs in. Every choice goes to "callback" with the query that came here. */
export function signInPage(world: World, provider: 'google' | 'apple', query: URLSearchParams): Reply {
  const service = provider === 'google' ? 'Google' : 'Apple';
  const choices = [...signInRecordsIn(world).logins.values()]
    .filter(({ emailConfirmedAt }) => emailConfirmedAt)
    .map(({ email, metadata }) => {
      const choice = new URLSearchParams([...query, ['email', email]]);
      const name = asText(`${metadata.first_name ?? ''} ${metadata.last_name ?? ''}`.trim() || email);
      return `<a class="card" href="callback?${asText(String(choice))}"><h2>${name}</h2><span class="soft">${asText(email)}</span></a>`;
    });
  const carried = [...query].map(
    ([name, value]) => `<input type="hidden" name="${asText(name)}" value="${asText(value)}">`,
  );
  return page(
    `Sign in with ${service}`,
    `<h1>Sign in with ${service}</h1>
<p class="soft">This page stands in for ${service}'s own. Choose who you are.</p>
${choices.join('')}
<form class="card" action="callback"><h2>Somebody new</h2>${carried.join('')}
<label>Full name<input name="name" autocomplete="off" required></label>
<label>E-mail address<input name="email" type="email" autocomplete="off" required></label>
<button>Continue</button></form>
<a class="quiet" href="callback?${asText(String(query))}">Cancel</a>`,
  );
}
