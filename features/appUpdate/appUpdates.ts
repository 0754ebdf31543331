import { otaUpdates } from '@/platform/otaUpdates';
import { storage } from '@/platform/storage';
import { type AndroidUpdate, checkForUpdateStatus, downloadAndInstall } from './androidUpdate';

const SNOOZE_KEY = 'velostra:app-update:later:v1';

/** A newer package of the whole app, or a newer script for the installed one. */
export type UpdateOffer = { kind: 'apk'; key: string; release: AndroidUpdate } | { kind: 'ota'; key: string };

/** An offer that was put off, and until when. */
export interface UpdateSnooze {
  key: string;
  until: number;
}

export function isUpdateSnoozed(key: string, snooze: UpdateSnooze | null, now: number): boolean {
  return snooze?.key === key && Number.isFinite(snooze.until) && now < snooze.until;
}

export async function loadSnooze(): Promise<UpdateSnooze | null> {
  try {
    const { key, until } = JSON.parse((await storage.getItem(SNOOZE_KEY)) ?? 'null');
    return typeof key === 'string' && typeof until === 'number' ? { key, until } : null;
  } catch {
    return null;
  }
}

export const saveSnooze = (snooze: UpdateSnooze): Promise<void> =>
  storage.setItem(SNOOZE_KEY, JSON.stringify(snooze)).catch(() => {});

/** Looks for a package first. A source that fails doesn't keep the other from being asked. */
export async function findUpdate(): Promise<{ offer: UpdateOffer | null; hasFailed: boolean }> {
  const checked = await checkForUpdateStatus();
  if (checked.status === 'available') {
    const release = checked.update;
    return { offer: { kind: 'apk', key: `apk:${release.versionCode}`, release }, hasFailed: false };
  }
  const hasFailed = checked.status === 'error';
  try {
    const script = await otaUpdates?.find();
    return { offer: script ? { kind: 'ota', key: `ota:${script.id ?? 'available'}` } : null, hasFailed };
  } catch {
    return { offer: null, hasFailed: true };
  }
}

/** A package ends in Android's installer, a script in a restart of the app. */
export async function applyUpdate(offer: UpdateOffer, onProgress: (fraction: number) => void): Promise<void> {
  if (offer.kind === 'apk') return downloadAndInstall(offer.release, onProgress);
  if (!otaUpdates) throw new Error('Compatible updates are not enabled in this build.');
  return otaUpdates.apply();
}
