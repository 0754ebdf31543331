/*
 * Imitates the part of Supabase storage that the app uses: public and signed downloads, uploads by
 * owners or with a token, and removals. The routes admit anyone and do their own checks, based on
 * the session, a signature or an upload token. Both kinds of upload end in `saveUpload`, and both
 * kinds of download in `fileReply`. A path that has held a file is never given to another one, so
 * a URL can't start to show different content.
 */
import { randomUUID } from 'node:crypto';
import { throwHttpError } from '../kit/httpError';
import type { UploadedFiles } from '../kit/requestBody';
import { anyone, del, get, post, put, Reply, type Router, rawJson } from '../kit/routes';
import type { ServerState } from '../kit/serverState';
import { anyBody, text } from '../kit/validation';
import { withoutFraming } from '../listings/photos';
import { listingsIn } from '../listings/records';
import { getSession } from '../signIn/records';
import {
  fileUrl,
  getFile,
  isPrivateBucket,
  isValidSignature,
  redeemUploadToken,
  removeFile,
  type StoredFile,
  saveFile,
  wasPathUsed,
} from './records';

const root = '/hosted/storage/v1/object';

/** For uploads with `storage-js` to other buckets, users need an upload token. */
const UPLOAD_BUCKET = 'listings';
const MAX_FILE_BYTES = 30_000_000;
/** Other types, such as HTML and SVG, may contain scripts. */
const allowedTypes = ['image/jpeg', 'image/png', 'image/webp', 'application/pdf'];

type UploadContext = {
  state: ServerState;
  request: { headers: { 'content-type'?: string } };
  files: UploadedFiles;
  bytes: Buffer;
};

function saveUpload({ state, request, files, bytes }: UploadContext, bucket: string, path: string) {
  // Browsers send a form with one unnamed file, phones send the raw bytes.
  const [file = { type: request.headers['content-type'] ?? '', bytes }] = Object.values(files).flat();
  if (file.bytes.length > MAX_FILE_BYTES) throwHttpError(413, 'The object exceeded the maximum allowed size');
  // Stores the spelling from the list, so `IMAGE/JPEG` is saved as `image/jpeg`. The match is
  // exact otherwise: a type with parameters after it is refused.
  const type = allowedTypes.find((allowedType) => allowedType === file.type.toLowerCase());
  if (!type) return throwHttpError(415, `mime type ${file.type} is not supported`, 'invalid_mime_type');
  // Also true for a path whose file was removed.
  if (wasPathUsed(state, bucket, path)) throwHttpError(409, 'The resource already exists', 'Duplicate');
  saveFile(state, bucket, path, { type, bytes: file.bytes });
  return rawJson({ Id: randomUUID(), Key: `${bucket}/${path}` });
}

function ownsPath(state: ServerState, token: string | null, path: string): boolean {
  const login = token ? getSession(state, token)?.login : undefined;
  // The slash belongs to the comparison: without it, user `ab` would also own the folder `abc/`.
  return !!login && path.startsWith(`${login.id}/`);
}

/**
 * Compares complete URLs, so `fileUrl` must encode a path just as it did when the photo was added.
 * Framing details are cut off first, and photos of damage count as well.
 */
function isUsedInListing(state: ServerState, path: string): boolean {
  const url = fileUrl(state, UPLOAD_BUCKET, path);
  return [...listingsIn(state).values()].some(({ images, damage }) =>
    [...images, ...damage.map(({ imageUrl }) => imageUrl ?? '')].some(
      (photo) => withoutFraming(photo) === url,
    ),
  );
}

function fileReply(file: StoredFile | undefined): Reply {
  if (!file) return throwHttpError(404, 'Object not found', 'not_found');
  return new Reply(file.bytes, 200, {
    'content-type': file.type,
    'cache-control': 'max-age=600',
    'x-content-type-options': 'nosniff',
  });
}

/** Implements the requests of `@supabase/storage-js` that the app needs. */
export const storage: Router = {
  // Statuses other than 500 go out as HTTP 400, with the real one as text in the body: a missing
  // file gives 400 with `statusCode` `'404'`.
  toErrorReply: ({ status, message, code = 'InternalError' }) =>
    new Reply({ statusCode: String(status), error: code, message }, status === 500 ? 500 : 400),

  routes: [
    get(`${root}/public/:bucket/*path`, anyone, {}, ({ state, params }) => {
      const { bucket, path } = params;
      // A private file gets the same 404 as a missing one, so the reply doesn't reveal that it
      // exists.
      return fileReply(isPrivateBucket(bucket) ? undefined : getFile(state, bucket, path));
    }),

    get(`${root}/sign/:bucket/*path`, anyone, { token: text() }, ({ state, params, query }) => {
      const { bucket, path } = params;
      // Checked before the lookup, so without a valid signature the reply is the same whether or
      // not the file exists.
      if (!isValidSignature(state, query.token, bucket, path))
        throwHttpError(400, 'The signed URL has expired', 'InvalidJWT');
      return fileReply(getFile(state, bucket, path));
    }),

    post(`${root}/:bucket/*path`, anyone, anyBody, (context) => {
      const { state, token, params } = context;
      if (params.bucket !== UPLOAD_BUCKET) throwHttpError(404, 'Bucket not found', 'Bucket not found');
      // The first folder of the path must be the user's id. Guests have no session and end here
      // too.
      if (!ownsPath(state, token, params.path)) {
        throwHttpError(403, 'new row violates row-level security policy', 'Unauthorized');
      }
      return saveUpload(context, params.bucket, params.path);
    }),

    put(`${root}/upload/sign/:bucket/*path`, anyone, anyBody, (context) => {
      const { state, params, url } = context;
      const token = url.searchParams.get('token') ?? '';
      // Redeeming deletes the token before the file is checked, so an upload that is then refused
      // for its size or type needs a new token.
      if (!redeemUploadToken(state, token, params.bucket, params.path)) {
        throwHttpError(400, 'Invalid signature', 'InvalidSignature');
      }
      return saveUpload(context, params.bucket, params.path);
    }),

    del(`${root}/:bucket`, anyone, anyBody, ({ state, token, params, body }) => {
      // Users can't remove files from other buckets, such as dealer documents.
      const isUploadBucket = params.bucket === UPLOAD_BUCKET;
      // Other buckets and malformed bodies give an empty list, and so an empty reply instead of an
      // error.
      const paths = isUploadBucket && Array.isArray(body.prefixes) ? body.prefixes.map(String) : [];
      // `removeFile` must stay last, because it already removes the file while filtering. A path
      // that is listed twice is reported once, as the second attempt finds nothing.
      const removed = paths.filter(
        (path) =>
          ownsPath(state, token, path) &&
          !isUsedInListing(state, path) &&
          removeFile(state, params.bucket, path),
      );
      return rawJson(removed.map((name) => ({ name, bucket_id: params.bucket })));
    }),
  ],
};
