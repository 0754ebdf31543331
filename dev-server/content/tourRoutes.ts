import { refuse } from '../kit/refusals';
import { type Area, get, Reply, signedIn } from '../kit/routes';
import { chime } from './chime';

/** The narration of the guided tour. A few notes stand in for the spoken text, other notes for each text. */
export const tour: Area = {
  routes: [
    get('/ai/tour-narration/:digest', signedIn, {}, ({ params }) => {
      if (!/^[\da-f]{64}$/.test(params.digest)) refuse(404, 'There is no narration for this text.');
      const headers = { 'content-type': 'audio/wav', 'cache-control': 'private, max-age=86400' };
      return new Reply(chime(params.digest), 200, headers);
    }),
  ],
};
