/*
 * Checks for updates on a timer and whenever the app becomes active, and keeps the latest offer in
 * `found`. `later` and `update` both put an offer off through `putOff`, which hides it without
 * forgetting it. The offer returned is derived from `found` and `snooze` on each render.
 */
import { useEffect, useRef, useState } from 'react';
import { AppState } from 'react-native';
import { errorText } from '@/core/errorText';
import {
  applyUpdate,
  findUpdate,
  isUpdateSnoozed,
  keepSnooze,
  readSnooze,
  type UpdateOffer,
  type UpdateSnooze,
} from './updateOffers';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
/**
 * The timer ticks every minute, but most ticks do nothing: after a check at 12:00, the next is due
 * at 12:15, or about a minute later if it failed.
 */
const CHECK_EVERY = 15 * MINUTE;

/** Looks for updates while the app is in use, and carries out the one that the person accepts. */
export function useAppUpdate() {
  // `at` is the time that the snooze is compared with, so an offer put off until 13:00 returns
  // with the first check after that, not at 13:00 sharp.
  const [found, setFound] = useState<{ offer: UpdateOffer; at: number } | null>(null);
  // Undefined until it has been read: what was put off must not flash up at the start.
  const [snooze, setSnooze] = useState<UpdateSnooze | null>();
  const [progress, setProgress] = useState<number | null>(null);
  const [error, setError] = useState<string | null>(null);
  // A ref, because `check` keeps the values of the first render, and because a second tap must see
  // the change before the next render.
  const isInstalling = useRef(false);

  useEffect(() => void readSnooze().then(setSnooze), []);

  useEffect(() => {
    let isMounted = true;
    let isChecking = false;
    let nextCheck = 0;

    async function check() {
      const isDue = Date.now() >= nextCheck && !isChecking && !isInstalling.current;
      if (AppState.currentState !== 'active' || !isDue) return;
      isChecking = true;
      nextCheck = Date.now() + CHECK_EVERY;
      const { offer, hasFailed } = await findUpdate();
      isChecking = false;
      if (hasFailed) nextCheck = Date.now() + MINUTE;
      // An installation may have started during the request, and its offer must not be replaced.
      if (!isMounted || isInstalling.current) return;
      // A failed check keeps the earlier offer; only a successful one without an offer clears it.
      if (offer) setFound({ offer, at: Date.now() });
      else if (!hasFailed) setFound(null);
    }

    void check();
    const timer = setInterval(check, MINUTE);
    const subscription = AppState.addEventListener('change', check);
    return () => {
      isMounted = false;
      clearInterval(timer);
      subscription.remove();
    };
  }, []);

  function putOff({ key }: UpdateOffer, duration: number) {
    const kept = { key, until: Date.now() + duration };
    setSnooze(kept);
    void keepSnooze(kept);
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
    } catch (failure) {
      // The offer isn't put off in this case, so it stays visible for another try.
      setError(errorText(failure, 'Could not start the update. Please try again.'));
    }
    isInstalling.current = false;
    setProgress(null);
  }

  const isShown = found && snooze !== undefined && !isUpdateSnoozed(found.offer.key, snooze, found.at);
  return { offer: isShown ? found.offer : null, progress, error, update, later };
}
