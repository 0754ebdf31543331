/*
 * Serves the guides as a paged list, and one by one by slug.
 */
import { requireFound } from '../kit/httpError';
import { anyone, get, pagedReply, type Router } from '../kit/routes';
import { pagingFields } from '../kit/validation';
import { guidesIn } from './guides';

/**
 * Slugs are compared exactly, including case. An unknown slug makes find return undefined, which
 * requireFound handles under the name “This guide”.
 */
export const blog: Router = {
  routes: [
    get('/blog', anyone, pagingFields, ({ state, query }) => pagedReply(guidesIn(state), query)),

    get('/blog/:slug', anyone, {}, ({ state, params }) =>
      requireFound(
        guidesIn(state).find(({ slug }) => slug === params.slug),
        'This guide',
      ),
    ),
  ],
};
