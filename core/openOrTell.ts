import { alert } from '@/platform/dialog';
import { openAddress } from '@/platform/openAddress';

/** Opens an address outside the app, or tells the person how to get there where nothing on the device takes it. */
export const openOrTell = (address: string, otherwise: { title: string; message: string }): Promise<void> =>
  openAddress(address).catch(() => alert(otherwise));
