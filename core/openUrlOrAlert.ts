import { alert } from '@/platform/dialog';
import { openUrl } from '@/platform/openUrl';

/** Opens an address outside the app, or tells the person how to get there where nothing on the device takes it. */
export const openUrlOrAlert = (url: string, errorAlert: { title: string; message: string }): Promise<void> =>
  openUrl(url).catch(() => alert(errorAlert));
