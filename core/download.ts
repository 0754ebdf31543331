import { ApiError } from '@/core/requests/apiClient';
import { isOnline } from '@/core/requests/networkMonitor';
import { endAfter } from '@/core/requests/within';
import { getAccessToken } from '@/core/session/authClient';
import { sameSession } from '@/core/session/putAway';
import { settings } from '@/core/settings';
import { openDocument } from '@/platform/openDocument';

const TIME_LIMIT = 60_000;

interface Words {
  /** For somebody who is no longer signed in. */
  signedOut: string;
  /** For whatever the marketplace answers in place of the file. */
  failure: string | ((status: number) => string);
}

/**
 * Fetches a file that is made for the person who is signed in. `openDocument` hands it to them. `type` is for an address
 * that has more than one kind of it.
 */
export async function download(
  path: string,
  { signedOut, failure }: Words,
  type?: string,
): Promise<ArrayBuffer> {
  const isTheirs = sameSession();
  const token = await getAccessToken();
  if (!token) throw new Error(signedOut);
  return endAfter(TIME_LIMIT, async (signal) => {
    try {
      const headers = { Authorization: `Bearer ${token}`, ...(type && { Accept: type }) };
      const reply = await fetch(settings.API_BASE_URL + path, { headers, signal });
      if (reply.status === 200) {
        const file = await reply.arrayBuffer();
        if (isTheirs()) return file;
        throw new ApiError('AUTH_REDIRECT');
      }
      throw new ApiError(typeof failure === 'string' ? failure : failure(reply.status), reply.status);
    } catch (error) {
      if (signal.aborted) throw new ApiError('REQUEST_TIMEOUT');
      throw error instanceof ApiError || isOnline() ? error : new ApiError('OFFLINE');
    }
  });
}

/** The same for a PDF, which opens at once. It is called `name`, then as much of the id as suits a file. */
export async function openPdf(name: string, id: string, path: string, words: Words): Promise<void> {
  const file = await download(path, words);
  await openDocument(`${name}${id.replace(/[^a-zA-Z0-9-]/g, '')}.pdf`, file);
}
