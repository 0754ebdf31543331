import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { AppState } from 'react-native';
import { getErrorMessage } from '@/core/requests/errorMessages';
import { useInterval } from '@/core/useInterval';
import { useOnAppForeground } from '@/core/useOnAppForeground';
import {
  applyUpdate,
  findUpdate,
  isUpdateSnoozed,
  loadSnooze,
  saveSnooze,
  type UpdateOffer,
  type UpdateSnooze,
} from './appUpdates';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const CHECK_INTERVAL = 15 * MINUTE;

/** Checks for updates while the app is in the foreground. */
export function useAppUpdate() {
  const [foundUpdate, setFoundUpdate] = useState<{ offer: UpdateOffer; at: number } | null>(null);
  // `undefined` until it has loaded from storage, so that a postponed offer isn't shown briefly at startup.
  const [snooze, setSnooze] = useState<UpdateSnooze | null>();
  const [progress, setProgress] = useState<number | null>(null);
  const [error, setError] = useState<string | null>(null);
  const isInstalling = useRef(false);
  const checks = useRef({ isRunning: false, next: 0 });

  useEffect(() => void loadSnooze().then(setSnooze), []);

  async function check() {
    const { current } = checks;
    const isDue = Date.now() >= current.next && !current.isRunning && !isInstalling.current;
    if (AppState.currentState !== 'active' || !isDue) return;
    current.isRunning = true;
    current.next = Date.now() + CHECK_INTERVAL;
    const { offer, hasFailed } = await findUpdate();
    current.isRunning = false;
    if (hasFailed) current.next = Date.now() + MINUTE;
    if (isInstalling.current) return;
    if (offer) setFoundUpdate({ offer, at: Date.now() });
    else if (!hasFailed) setFoundUpdate(null);
  }
  const checkFirst = useEffectEvent(check);
  useEffect(() => void checkFirst(), []);
  useInterval(MINUTE, check);
  useOnAppForeground(check);

  function snoozeOffer({ key }: UpdateOffer, duration: number) {
    const newSnooze = { key, until: Date.now() + duration };
    setSnooze(newSnooze);
    void saveSnooze(newSnooze);
  }

  function postpone() {
    if (!foundUpdate || isInstalling.current) return;
    setError(null);
    snoozeOffer(foundUpdate.offer, 24 * HOUR);
  }

  async function update() {
    if (!foundUpdate || isInstalling.current) return;
    const { offer } = foundUpdate;
    isInstalling.current = true;
    setError(null);
    setProgress(0);
    try {
      await applyUpdate(offer, setProgress);
      // The user may leave the installer without installing, so offer the update again later.
      if (offer.kind === 'apk') snoozeOffer(offer, HOUR);
    } catch (error) {
      setError(getErrorMessage(error, 'Could not start the update. Please try again.'));
    }
    isInstalling.current = false;
    setProgress(null);
  }

  const isShown =
    foundUpdate && snooze !== undefined && !isUpdateSnoozed(foundUpdate.offer.key, snooze, foundUpdate.at);
  return { offer: isShown ? foundUpdate.offer : null, progress, error, update, postpone };
}
