/*
 * Serves the sample photos from the picture folder, both under their own names and under the image
 * paths of the website, where a few names are first mapped to a sample photo.
 */
import { existsSync, readFileSync } from 'node:fs';
import { basename, extname, join } from 'node:path';
import { throwHttpError } from '../kit/httpError';
import { anyone, get, Reply, type Router } from '../kit/routes';
import { pictureFolder } from './pictures';

const types: Partial<Record<string, string>> = { '.jpg': 'image/jpeg', '.webp': 'image/webp' };

/** Sample photos that stand in for pictures of the real website. */
const websitePictures: Partial<Record<string, string>> = {
  'live-auction-hero.webp': 'blog-line-up.jpg',
  'blog-keys.webp': 'blog-documents.jpg',
  'featured-suv.webp': 'suv-orange-1.jpg',
};

function pictureReply(name: string) {
  // `basename` drops any folders, so `../notes.jpg` is looked up as `notes.jpg` inside the picture
  // folder.
  const file = join(pictureFolder, basename(name));
  // The extension is case-sensitive: `.JPG` or `.png` has no type here and gives 404 even if the
  // file exists.
  const type = types[extname(file)];
  if (!type || !existsSync(file)) return throwHttpError(404, 'This picture could not be found.');
  return new Reply(readFileSync(file), 200, {
    'content-type': type,
    'cache-control': 'public, max-age=86400',
  });
}

export const pictures: Router = {
  routes: [
    get('/pictures/:file', anyone, {}, ({ params }) => pictureReply(params.file)),
    get('/assets/images/:file', anyone, {}, ({ params }) =>
      pictureReply(websitePictures[params.file] ?? params.file),
    ),
  ],
};
