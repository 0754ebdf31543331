/*
 * Answers questions about vehicles from the current listings and a table of fixed replies, without
 * calling a language model. A question is parsed into criteria, which are merged into search
 * parameters; if nothing fits, the search is repeated with one criterion left out. The chat route
 * adds fixed replies and joins a follow-up to the question before it, while the search route goes
 * straight to the vehicles. Both refuse to work until the request carries consent. Reports of bad
 * replies are emailed to an administrator.
 */
import { accountsIn } from '../accounts/records';
import { formatPounds } from '../kit/formatPounds';
import { throwHttpError } from '../kit/httpError';
import { anyone, post, type Router } from '../kit/routes';
import type { ServerState } from '../kit/serverState';
import { boolean, listOf, object, oneOf, optional, text, validateQuery } from '../kit/validation';
import { type Listing, publicLocation } from '../listings/records';
import { searchFields, searchListings } from '../listings/search';
import { parseSearchQuestion, type SearchParams } from './searchQuestion';

/**
 * Optional, so that a request without the field passes validation and gets the 403 with its
 * explanation from `requireAiConsent`.
 */
const consent = { aiConsentAcknowledged: optional(boolean()) };

function requireAiConsent({ aiConsentAcknowledged }: { aiConsentAcknowledged?: boolean }): void {
  if (!aiConsentAcknowledged) {
    throwHttpError(403, 'Quillo can only reply once you agree to send your messages to our AI provider.');
  }
}

/**
 * The question's parameters are spread last, so they override the defaults: "motorbike" replaces
 * CAR with MOTORCYCLE. `describeResults` depends on the ascending price order.
 */
const findMatches = (state: ServerState, params: SearchParams): Listing[] =>
  searchListings(
    state,
    validateQuery(searchFields, new URLSearchParams({ vehicleType: 'CAR', sortBy: 'price_asc', ...params })),
  );

/**
 * Keeps what stands before the first comma of the public location. The same function supplies the
 * towns that the parser recognises and the town named in a reply.
 */
const townOf = (listing: Listing) => publicLocation(listing).split(',')[0] ?? '';
const nameOf = ({ year, make, model }: Listing) => [year, make, model].filter(Boolean).join(' ');
const capitalize = (text: string) => text.charAt(0).toUpperCase() + text.slice(1);

function describeResults(found: Listing[], text: string): string {
  // The matches were requested cheapest first, so the first classified listing supplies the
  // "Prices start at" figure. Other listing types count towards the number of vehicles but not
  // towards this price.
  const best = found.find(({ type }) => type === 'CLASSIFIED');
  const number = found.length === 1 ? 'One vehicle fits' : `${found.length} vehicles fit`;
  if (!best?.price) return `${number}: ${text}.`;
  return `${number}: ${text}. Prices start at ${formatPounds(best.price)}, for a ${nameOf(best)} in ${townOf(best)}.`;
}

/** Returns undefined if the question contains no search criteria. */
function findVehicles(state: ServerState, question: string) {
  // The unfiltered search supplies the makes, models, towns and features that the parser can
  // recognise, so a name absent from these listings yields no criterion.
  const stock = searchListings(state, {});
  const criteria = parseSearchQuestion(question, {
    models: stock,
    towns: [...new Set(stock.map(townOf))],
    features: stock.flatMap(({ features }) => features),
  });
  if (criteria.length === 0) return undefined;

  // Searches with a subset of the criteria and builds the wording and the filter card from that
  // same subset, so that all three agree. The criteria share no parameter names, so merging them
  // overwrites nothing.
  const search = (selected: typeof criteria) => {
    const params: SearchParams = Object.assign({}, ...selected.map(({ params }) => params));
    const text = selected.map((criterion) => criterion.description).join(', ');
    return {
      found: findMatches(state, params),
      description: text,
      filterCard: { label: capitalize(text), params },
    };
  };
  const { found, description, filterCard } = search(criteria);
  if (found.length > 0) return { text: describeResults(found, description), filterCard };

  const noMatchText = `Nothing on Velostra fits all of this today: ${description}.`;
  // Drop one criterion at a time, but never the kind of vehicle or the make: a user who wants a motorcycle
  // doesn't want a car.
  const flexible = criteria.filter(({ params }) => !params.vehicleType && !params.bodyType && !params.make);
  // The parser puts numbers last, so they are dropped first. For "electric estate under £900", the
  // first retry leaves out the price and the second leaves out electric but restores the price.
  // The estate stays in both.
  for (const droppedCriterion of flexible.reverse()) {
    const wider = search(criteria.filter((criterion) => criterion !== droppedCriterion));
    // The description is empty when the only criterion was dropped. That search would match any
    // car, so it is not offered as an answer.
    if (wider.description && wider.found.length > 0) {
      const text = `${noMatchText} Here’s what I found without “${droppedCriterion.description}”. ${describeResults(wider.found, wider.description)}`;
      return { text, filterCard: wider.filterCard };
    }
  }
  // Without a filter card, the client has no search to open.
  return { text: `${noMatchText} Try a higher price or another model.` };
}

const cannedReplies: [pattern: RegExp, reply: string][] = [
  [
    /\b(sell|advertise|list) (my|a|your|our)\b|\blisting (fee|package)s?\b/i,
    'You can sell in two ways. A Retail listing costs £1 until the car is sold, and buyers make you offers. A dealer auction is free, takes 24 hours, and a qualifying sale earns you £100. Open Sell to begin; our team reviews each listing before it goes live.',
  ],
  [
    /\b(auctions?|bid(s|ding)?|reserve|buyer fee)\b/i,
    'Verified dealers bid in auctions of 24 hours. A bid in the last 3 minutes extends the auction. The winner pays a £125 buyer fee within 72 hours, then pays the seller directly and collects the car.',
  ],
  [
    /\b(history|hpi|stolen|write-?off|outstanding finance)\b/i,
    'A vehicle history check costs £9.99 on the car’s page. It covers theft, write-offs, finance, plate changes and mileage. Listings marked “History Report Included” already have one. It does not replace an inspection.',
  ],
  [
    /\b(offers?|negotiate|haggle|lowest price)\b/i,
    'On a Retail listing, choose “Make a private offer”. You can offer from 70% of the asking price, and the seller can accept, decline or suggest another price. Nothing is binding until you both agree.',
  ],
  [
    /\b(deliver(y|ed)?|transport|inspect(ion)?)\b/i,
    'Some sellers deliver: their cars show a price for your postcode. You can also ask approved providers for transport or an independent inspection under Brevanta.',
  ],
  [
    /\b(pay(ment|ing)?|deposit|refund)\b/i,
    'You pay the seller directly, after you have seen the car and its papers. Velostra only takes its own fees and never the price of a car. Be careful with anyone who asks for money before a viewing.',
  ],
  [
    /\b(person|human|support|help|complain(t)?)\b/i,
    'Our team is there Monday to Friday, 9am to 6pm. Open Account Settings and choose “Contact Support”.',
  ],
  [
    /^(hi|hello|hey|good (morning|evening))\b/i,
    'Hello! What kind of car are you looking for, and what’s your budget?',
  ],
  [/\b(thanks|thank you|cheers)\b/i, 'You’re welcome. I’m here if you would like to look further.'],
];
const fallbackReply =
  'I can look for cars and explain how Velostra works. Tell me what the car is for, your budget or a make you like.';

/**
 * Questions that open like this get a matching fixed reply at once. Otherwise the vehicle search
 * goes first: "a delivered estate" matches the transport reply too, but is treated as a search.
 */
const howQuestion = /^(how|why|when|where|who|can|could|do|does|is|are|should|what (is|are|does|happens))\b/i;
/**
 * Openings that make sense only together with the previous question.
 */
const followUp = /^(and|but|only|just|or|what about|how about|with|without|in|under)\b/i;

/**
 * Tries a fixed reply for a "how" question, then a vehicle search, then a fixed reply for other
 * wording, and finally the fallback. The fixed reply is chosen from the latest question alone,
 * even when the search also uses the one before it.
 */
function reply(state: ServerState, questions: string[]) {
  const question = questions.at(-1)?.trim() ?? '';
  const cannedReply = cannedReplies.find(([pattern]) => pattern.test(question))?.[1];
  if (cannedReply && howQuestion.test(question)) return { text: cannedReply };
  // "Only automatics" refines the previous question.
  const fullQuestion = followUp.test(question) ? questions.slice(-2).join(' ') : question;
  return findVehicles(state, fullQuestion) ?? { text: cannedReply ?? fallbackReply };
}

export const assistant: Router = {
  routes: [
    post('/ai/search', anyone, { query: text({ min: 1, max: 1000 }), ...consent }, ({ state, body }) => {
      requireAiConsent(body);
      return (
        findVehicles(state, body.query) ?? {
          text: 'I could not tell what you are looking for. Try a make, a price or what the car is for, such as “automatic under £8,000”.',
        }
      );
    }),

    post(
      '/ai/chat',
      anyone,
      {
        messages: listOf(object({ role: oneOf(['user', 'assistant']), content: text({ max: 8000 }) }), {
          max: 20,
        }),
        ...consent,
      },
      ({ state, body }) => {
        requireAiConsent(body);
        const questions = body.messages.filter(({ role }) => role === 'user').map(({ content }) => content);
        // An empty list fails here as well. The check guarantees that the last entry of
        // `questions` is what the user has just asked, and not a question that already has a
        // reply.
        if (body.messages.at(-1)?.role !== 'user') throwHttpError(400, 'Ask a question first.');
        return reply(state, questions);
      },
    ),

    post(
      '/ai/report',
      anyone,
      {
        surface: oneOf(['NATIVE']),
        prompt: text({ max: 8000 }),
        response: text({ min: 1, max: 8000 }),
        reason: oneOf(['UNSAFE_OFFENSIVE', 'INACCURATE_MISLEADING', 'SCAM_DISHONEST', 'OTHER']),
        details: optional(text({ max: 1000 })),
      },
      ({ state, user, body: { reason, prompt, response, details } }) => {
        // Takes the first administrator in the order of the accounts, so only one person receives
        // the report.
        const team = [...accountsIn(state).values()].find(({ role }) => role === 'ADMIN');
        state.outbox.send({
          to: team?.email ?? '',
          subject: `A reply from Quillo was reported: ${reason.toLowerCase().replace('_', ' or ')}`,
          text: [
            `From: ${user?.email ?? 'a guest'}`,
            `Question: ${prompt}`,
            `Reply: ${response}`,
            ...(details ? [details] : []),
          ],
        });
      },
    ),
  ],
};
