import { randomUUID } from 'node:crypto';
import { openBody, text } from '../kit/fields';
import { refuse } from '../kit/refusals';
import type { Uploads } from '../kit/requests';
import { type Area, anyone, bare, del, get, post, put, Reply } from '../kit/routes';
import type { World } from '../kit/world';
import { bareAddress } from '../listings/photos';
import { listingsIn } from '../listings/records';
import { readSession } from '../signIn/records';
import {
  claimUpload,
  fileAddress,
  isPass,
  isPrivate,
  isTaken,
  removeFile,
  type StoredFile,
  storedFile,
  storeFile,
} from './records';

const root = '/hosted/storage/v1/object';

/** The one bucket to which people send files themselves; other parts of the marketplace reserve slots. */
const OPEN_BUCKET = 'listings';
const LIMIT_BYTES = 30_000_000;
/** None of these can carry a script. */
const types = ['image/jpeg', 'image/png', 'image/webp', 'application/pdf'];

type Sent = {
  world: World;
  request: { headers: { 'content-type'?: string } };
  files: Uploads;
  bytes: Buffer;
};

function keepUpload({ world, request, files, bytes }: Sent, bucket: string, path: string) {
  // A browser sends a form with one unnamed file, a phone the bare bytes.
  const [file = { type: request.headers['content-type'] ?? '', bytes }] = Object.values(files).flat();
  if (file.bytes.length > LIMIT_BYTES) refuse(413, 'The object exceeded the maximum allowed size');
  const type = types.find((known) => known === file.type.toLowerCase());
  if (!type) return refuse(415, `mime type ${file.type} is not supported`, 'invalid_mime_type');
  if (isTaken(world, bucket, path)) refuse(409, 'The resource already exists', 'Duplicate');
  storeFile(world, bucket, path, { type, bytes: file.bytes });
  return bare({ Id: randomUUID(), Key: `${bucket}/${path}` });
}

/** People write only below their own id. */
function ownsPath(world: World, token: string | null, path: string): boolean {
  const login = token ? readSession(world, token)?.login : undefined;
  return !!login && path.startsWith(`${login.id}/`);
}

/** What a listing shows stays: people decide by it. */
function isOnShow(world: World, path: string): boolean {
  const address = fileAddress(world, OPEN_BUCKET, path);
  return [...listingsIn(world).values()].some(({ images, damage }) =>
    [...images, ...damage.map(({ imageUrl }) => imageUrl ?? '')].some(
      (photo) => bareAddress(photo) === address,
    ),
  );
}

function fileReply(file: StoredFile | undefined): Reply {
  if (!file) return refuse(404, 'Object not found', 'not_found');
  return new Reply(file.bytes, 200, {
    'content-type': file.type,
    'cache-control': 'max-age=600',
    'x-content-type-options': 'nosniff',
  });
}

/** The hosted file storage, as its client library calls it. */
export const storage: Area = {
  refusal: ({ status, message, code = 'InternalError' }) =>
    new Reply({ statusCode: String(status), error: code, message }, status === 500 ? 500 : 400),

  routes: [
    get(`${root}/public/:bucket/*path`, anyone, {}, ({ world, params }) => {
      const { bucket, path } = params;
      return fileReply(isPrivate(bucket) ? undefined : storedFile(world, bucket, path));
    }),

    get(`${root}/sign/:bucket/*path`, anyone, { token: text() }, ({ world, params, query }) => {
      const { bucket, path } = params;
      if (!isPass(world, query.token, bucket, path)) refuse(400, 'The address has expired', 'InvalidJWT');
      return fileReply(storedFile(world, bucket, path));
    }),

    post(`${root}/:bucket/*path`, anyone, openBody, (call) => {
      const { world, token, params } = call;
      if (params.bucket !== OPEN_BUCKET) refuse(404, 'Bucket not found', 'Bucket not found');
      if (!ownsPath(world, token, params.path)) {
        refuse(403, 'new row violates row-level security policy', 'Unauthorized');
      }
      return keepUpload(call, params.bucket, params.path);
    }),

    put(`${root}/upload/sign/:bucket/*path`, anyone, openBody, (call) => {
      const { world, params, address } = call;
      const token = address.searchParams.get('token') ?? '';
      if (!claimUpload(world, token, params.bucket, params.path)) {
        refuse(400, 'Invalid signature', 'InvalidSignature');
      }
      return keepUpload(call, params.bucket, params.path);
    }),

    del(`${root}/:bucket`, anyone, openBody, ({ world, token, params, body }) => {
      // Elsewhere lies what others decide by.
      const isOpen = params.bucket === OPEN_BUCKET;
      const paths = isOpen && Array.isArray(body.prefixes) ? body.prefixes.map(String) : [];
      const removed = paths.filter(
        (path) =>
          ownsPath(world, token, path) && !isOnShow(world, path) && removeFile(world, params.bucket, path),
      );
      return bare(removed.map((name) => ({ name, bucket_id: params.bucket })));
    }),
  ],
};
