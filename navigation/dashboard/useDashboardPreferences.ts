import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { createQueue } from '@/core/queue';
import { storage } from '@/platform/storage';
import {
  type DashboardMode,
  type DashboardPreferences,
  defaultPreferences,
  getPreferencesKey,
  parseDashboardPreferences,
} from './dashboardPreferences';

/** Loads and saves a user's card layout on this device. */
export function useDashboardPreferences(userId: string, mode: DashboardMode) {
  const key = getPreferencesKey(userId, mode);
  const [preferences, setPreferences] = useState(defaultPreferences);
  const [isLoaded, setLoaded] = useState(false);
  const [error, setError] = useState('');
  // Reads and writes run one after the other, so that the last change wins.
  const [writeQueue] = useState(createQueue);
  const latestChange = useRef(0);
  /** Whether saving the layout failed. A reload must not replace an unsaved layout, so that the user can try again. */
  const isUnsaved = useRef(false);
  const isFocused = useIsFocused();

  // Load the layout whenever the screen is focused: another open dashboard may have changed it.
  useEffect(() => {
    if (!isFocused) return;
    let isActive = true;
    const changeNumber = latestChange.current;
    async function read() {
      const text = await writeQueue.run(() => storage.getItem(key)).catch(() => undefined);
      if (!isActive || isUnsaved.current || latestChange.current !== changeNumber) return;
      if (text !== undefined) setPreferences(parseDashboardPreferences(text));
      setError(text === undefined ? 'Your saved layout could not be loaded. Changes will replace it.' : '');
      setLoaded(true);
    }
    void read();
    return () => {
      isActive = false;
    };
  }, [key, isFocused, writeQueue]);

  function save(next: DashboardPreferences) {
    setPreferences(next);
    setError('');
    latestChange.current += 1;
    const changeNumber = latestChange.current;
    writeQueue
      .run(() => storage.setItem(key, JSON.stringify(next)))
      .then(() => {
        isUnsaved.current = false;
      })
      .catch(() => {
        if (latestChange.current !== changeNumber) return;
        isUnsaved.current = true;
        setError('Layout has not been saved. Tap Retry to save your changes.');
      });
  }

  return { preferences, isLoaded, error, save };
}
