/*
 * Downloads files from the API as the signed-in user and opens PDFs. A file is handed over only if
 * the session that asked for it is still current.
 */
import { ApiError } from '@/core/requests/apiClient';
import { isOnline } from '@/core/requests/networkMonitor';
import { withAbortTimeout } from '@/core/requests/timeouts';
import { getAccessToken } from '@/core/session/authClient';
import { createSessionGuard } from '@/core/session/sessionCleanup';
import { settings } from '@/core/settings';
import { openDocument } from '@/platform/openDocument';

const DOWNLOAD_TIMEOUT = 60_000;

interface DownloadMessages {
  signedOut: string;
  /** Shown if the response status isn't 200. */
  failure: string | ((status: number) => string);
}

/** Downloads a file with the user's access token. `mimeType` selects the format if the URL offers several. */
export async function fetchFile(
  path: string,
  { signedOut, failure }: DownloadMessages,
  mimeType?: string,
): Promise<ArrayBuffer> {
  // Created before the first `await`, so that a sign-out while the token is being fetched counts
  // too.
  const isSameSession = createSessionGuard();
  const token = await getAccessToken();
  if (!token) throw new Error(signedOut);
  return withAbortTimeout(DOWNLOAD_TIMEOUT, async (signal) => {
    try {
      const headers = { Authorization: `Bearer ${token}`, ...(mimeType && { Accept: mimeType }) };
      const response = await fetch(settings.API_BASE_URL + path, { headers, signal });
      if (response.status === 200) {
        const file = await response.arrayBuffer();
        // Checked after the whole body has arrived, since the user may sign out during the
        // download.
        if (isSameSession()) return file;
        throw new ApiError('AUTH_REDIRECT');
      }
      throw new ApiError(typeof failure === 'string' ? failure : failure(response.status), response.status);
    } catch (error) {
      // Comes first, because an aborted request also rejects with an error of its own, which would
      // hide the timeout.
      if (signal.aborted) throw new ApiError('REQUEST_TIMEOUT');
      // The errors thrown above land here too and pass unchanged. Others become `OFFLINE` only if
      // there's no connection.
      throw error instanceof ApiError || isOnline() ? error : new ApiError('OFFLINE');
    }
  });
}

export async function openPdf(
  name: string,
  id: string,
  path: string,
  messages: DownloadMessages,
): Promise<void> {
  const file = await fetchFile(path, messages);
  // Only letters, digits and hyphens of the ID are kept: "receipt-" and "a/b_1" give
  // "receipt-ab1.pdf".
  await openDocument(`${name}${id.replace(/[^a-zA-Z0-9-]/g, '')}.pdf`, file);
}
