import { existsSync, readFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { type Area, anyone, get, Reply, refuse } from '../kit/routes';
import { pictureFolder } from './pictures';

/** The photographs of the sample vehicles. */
export const pictures: Area = {
  routes: [
    get('/pictures/:file', anyone, {}, ({ params }) => {
      const file = join(pictureFolder, basename(params.file));
      if (!file.endsWith('.jpg') || !existsSync(file)) refuse(404, 'This picture could not be found.');
      return new Reply(readFileSync(file), 200, {
        'content-type': 'image/jpeg',
        'cache-control': 'public, max-age=86400',
      });
    }),
  ],
};
