/*
 * Opens a URL, and shows the given alert if that fails.
 */
import { alert } from '@/platform/dialog';
import { openUrl } from '@/platform/openUrl';

export const openUrlOrAlert = (url: string, errorAlert: { title: string; message: string }): Promise<void> =>
  openUrl(url).catch(() => alert(errorAlert));
