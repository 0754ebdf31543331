import { ApiError } from '@/core/requests/apiClient';
import { isOnline } from '@/core/requests/networkMonitor';
import { withAbortTimeout } from '@/core/requests/timeouts';
import { getAccessToken } from '@/core/session/authClient';
import { createSessionGuard } from '@/core/session/sessionCleanup';
import { settings } from '@/core/settings';
import { openDocument } from '@/platform/openDocument';

const DOWNLOAD_TIMEOUT = 60_000;

interface DownloadMessages {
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
  { signedOut, failure }: DownloadMessages,
  mimeType?: string,
): Promise<ArrayBuffer> {
  const isSameSession = createSessionGuard();
  const token = await getAccessToken();
  if (!token) throw new Error(signedOut);
  return withAbortTimeout(DOWNLOAD_TIMEOUT, async (signal) => {
    try {
      const headers = { Authorization: `Bearer ${token}`, ...(mimeType && { Accept: mimeType }) };
      const response = await fetch(settings.API_BASE_URL + path, { headers, signal });
      if (response.status === 200) {
        const file = await response.arrayBuffer();
        if (isSameSession()) return file;
        throw new ApiError('AUTH_REDIRECT');
      }
      throw new ApiError(typeof failure === 'string' ? failure : failure(response.status), response.status);
    } catch (error) {
      if (signal.aborted) throw new ApiError('REQUEST_TIMEOUT');
      throw error instanceof ApiError || isOnline() ? error : new ApiError('OFFLINE');
    }
  });
}

/** The same for a PDF, which opens at once. It is called `name`, then as much of the id as suits a file. */
export async function openPdf(
  name: string,
  id: string,
  path: string,
  messages: DownloadMessages,
): Promise<void> {
  const file = await download(path, messages);
  await openDocument(`${name}${id.replace(/[^a-zA-Z0-9-]/g, '')}.pdf`, file);
}
