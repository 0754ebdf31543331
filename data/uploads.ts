import { ApiError } from '@/core/requests/apiClient';
import { supabase } from '@/core/session/authClient';
import { createSessionGuard } from '@/core/session/sessionCleanup';
import { type PickedDocument, pickDocument } from '@/platform/documentPicker';
import { decodeImage } from '@/platform/imageFile';
import { getFileSize, readFileBody } from '@/platform/localFile';
import { openBucket } from './fileStorage';

const MAX_PHOTO_BYTES = 1.2 * 1024 * 1024;
const QUALITIES = [0.85, 0.7, 0.55, 0.4, 0.3, 0.2, 0.1, 0.05];
const VEHICLE_PHOTO_FOLDERS = ['vehicle', 'exterior', 'interior', 'damage'];

/** Converts a photo to a JPEG of the same resolution, if possible within `MAX_PHOTO_BYTES`. Returns the file's URI. */
export async function convertAndCompress(uri: string): Promise<string> {
  const picture = await decodeImage(uri);
  let file = uri;
  try {
    // Compress the original each time: a compressed copy would lose more quality and might even grow.
    for (const quality of QUALITIES) {
      file = await picture.saveJpeg(quality);
      if ((await getFileSize(file)) <= MAX_PHOTO_BYTES) break;
    }
  } finally {
    picture.release();
  }
  return file;
}

/** Rejects empty segments, `.` and `..`, which could lead to another file. */
const isPlainPath = (path: string) => path.split('/').every((part) => !['', '.', '..'].includes(part));

function checkPath(path: string) {
  if (!isPlainPath(path)) throw new Error('This file can’t be stored under that name.');
}

/** Uploads a file to a public bucket and returns its public URL. Fails if the path is taken. */
export async function uploadToStorage(
  localUri: string,
  bucket: string,
  path: string,
  contentType = 'image/jpeg',
): Promise<string> {
  checkPath(path);
  const isSameSession = createSessionGuard();
  const files = await openBucket(bucket);
  const { data, error } = await files.upload(path, await readFileBody(localUri, contentType), {
    contentType,
  });
  if (error) throw error;
  if (!isSameSession()) throw new ApiError('AUTH_REDIRECT');
  return files.getPublicUrl(data.path).data.publicUrl;
}

/** Uploads a file to the path for which the server has issued `token`. */
export async function uploadToSignedStorage(
  localUri: string,
  bucket: string,
  path: string,
  token: string,
  contentType = 'image/jpeg',
): Promise<void> {
  checkPath(path);
  const isSameSession = createSessionGuard();
  const body = await readFileBody(localUri, contentType);
  const files = await openBucket(bucket);
  const { error } = await files.uploadToSignedUrl(path, token, body, { contentType });
  if (error) throw error;
  if (!isSameSession()) throw new ApiError('AUTH_REDIRECT');
}

function pathInBucket(publicUrl: string, bucket: string): string {
  const marker = `/storage/v1/object/public/${bucket}/`;
  const [url = ''] = publicUrl.split('#');
  const start = url.indexOf(marker);
  try {
    const path = decodeURIComponent(url.slice(start + marker.length));
    if (start >= 0 && isPlainPath(path)) return path;
  } catch {
    // `decodeURIComponent` throws if the URL's encoding is malformed.
  }
  throw new Error('This photo is not a valid Velostra storage URL.');
}

/** Deletes a photo. Throws unless it is one of the current user's vehicle photos. */
export async function deletePublicStorageObject(publicUrl: string, bucket = 'listings'): Promise<void> {
  const path = pathInBucket(publicUrl, bucket);
  const [owner, category = ''] = path.split('/');
  const { data, error } = await supabase.auth.getUser();
  if (error || !data.user?.id) throw new Error('Please sign in before deleting vehicle photos.');
  if (owner !== data.user.id || !VEHICLE_PHOTO_FOLDERS.includes(category)) {
    throw new Error('Only your own vehicle photos can be deleted from this device.');
  }
  const files = await openBucket(bucket);
  const removal = await files.remove([path]);
  if (removal.error) throw removal.error;
}

const MB = 1024 * 1024;
const MAX_DOCUMENT_BYTES = 10 * MB;
const DOCUMENT_TYPES = ['application/pdf', 'image/jpeg', 'image/png', 'image/webp'];

/** Throws if the type or size isn't allowed. Ignores a missing type or size, which some devices don't report. */
export function assertValidDocument(
  { type, size = 0 }: Pick<PickedDocument, 'type' | 'size'>,
  tooLargeMessage = 'Choose a file no larger than 10 MB.',
): void {
  if (type && !DOCUMENT_TYPES.includes(type)) throw new Error('Choose a PDF, JPEG, PNG or WebP file.');
  if (size > MAX_DOCUMENT_BYTES) throw new Error(tooLargeMessage);
}

/** Lets the user choose a document, and checks it with `assertValidDocument`. Returns `undefined` if they cancel. */
export async function pickValidDocument(tooLargeMessage?: string): Promise<PickedDocument | undefined> {
  const document = await pickDocument(DOCUMENT_TYPES);
  // Browsers also let users choose files of other types.
  if (document) assertValidDocument(document, tooLargeMessage);
  return document;
}

/** Allows for uploads at about 1 Mbit/s. */
const MS_PER_MB = 8000;

/** Files of unknown size count as `maxBytes`. */
export const getUploadTimeout = (
  files: readonly { size?: number }[],
  maxBytes = MAX_DOCUMENT_BYTES,
): number => 30_000 + files.reduce((sum, { size }) => sum + ((size || maxBytes) / MB) * MS_PER_MB, 0);
