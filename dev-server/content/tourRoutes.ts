import { throwHttpError } from '../kit/httpError';
import { get, Reply, type Router, requireUser } from '../kit/routes';
import { createChime } from './chime';

/** Returns a short melody instead of speech. The melody depends on the digest of the text. */
export const tour: Router = {
  routes: [
    get('/ai/tour-narration/:digest', requireUser, {}, ({ params }) => {
      if (!/^[\da-f]{64}$/.test(params.digest)) throwHttpError(404, 'There is no narration for this text.');
      const headers = { 'content-type': 'audio/wav', 'cache-control': 'private, max-age=86400' };
      return new Reply(createChime(params.digest), 200, headers);
    }),
  ],
};
