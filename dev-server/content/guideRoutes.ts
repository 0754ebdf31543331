import { paging } from '../kit/fields';
import { found } from '../kit/refusals';
import { type Area, anyone, get, paged } from '../kit/routes';
import { guidesIn } from './guides';

/** Guides for buyers and sellers. */
export const blog: Area = {
  routes: [
    get('/blog', anyone, paging, ({ world, query }) => paged(guidesIn(world), query)),

    get('/blog/:slug', anyone, {}, ({ world, params }) =>
      found(
        guidesIn(world).find(({ slug }) => slug === params.slug),
        'This guide',
      ),
    ),
  ],
};
