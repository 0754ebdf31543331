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
const CHECK_EVERY = 15 * MINUTE;

/** Looks for updates while the app is in use, and carries out the one that the person accepts. */
export function useAppUpdate() {
  const [found, setFound] = useState<{ offer: UpdateOffer; at: number } | null>(null);
  // Undefined until it has been read: what was put off must not flash up at the start.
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
    current.next = Date.now() + CHECK_EVERY;
    const { offer, hasFailed } = await findUpdate();
    current.isRunning = false;
    if (hasFailed) current.next = Date.now() + MINUTE;
    if (isInstalling.current) return;
    if (offer) setFound({ offer, at: Date.now() });
    else if (!hasFailed) setFound(null);
  }
  const checkFirst = useEffectEvent(check);
  useEffect(() => void checkFirst(), []);
  useInterval(MINUTE, check);
  useOnAppForeground(check);

  function putOff({ key }: UpdateOffer, duration: number) {
    const kept = { key, until: Date.now() + duration };
    setSnooze(kept);
    void saveSnooze(kept);
  }

  function later() {
    if (!found || isInstalling.current) return;
    setError(null);
    putOff(found.offer, 24 * HOUR);
  }

  async function update() {
    if (!found || isInstalling.current) return;
    const { offer } = found;
    isInstalling.current = true;
    setError(null);
    setProgress(0);
    try {
      await applyUpdate(offer, setProgress);
      // The installer is open, but the person may leave it again.
      if (offer.kind === 'apk') putOff(offer, HOUR);
    } catch (error) {
      setError(getErrorMessage(error, 'Could not start the update. Please try again.'));
    }
    isInstalling.current = false;
    setProgress(null);
  }

  const isShown = found && snooze !== undefined && !isUpdateSnoozed(found.offer.key, snooze, found.at);
  return { offer: isShown ? found.offer : null, progress, error, update, later };
}
