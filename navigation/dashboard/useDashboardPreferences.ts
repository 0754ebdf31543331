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

/** The layout that a person keeps on this device for one of their dashboards. */
export function useDashboardPreferences(userId: string, mode: DashboardMode) {
  const key = getPreferencesKey(userId, mode);
  const [preferences, setPreferences] = useState(defaultPreferences);
  const [isLoaded, setLoaded] = useState(false);
  const [error, setError] = useState('');
  // One after the other, so that the last change is what stays.
  const [writeQueue] = useState(createQueue);
  const latestChange = useRef(0);
  /** The layout on show could not be saved: "Retry save" still has it. */
  const isUnsaved = useRef(false);
  const isFocused = useIsFocused();

  // The dashboard may be open twice. Each time it comes into view, it shows what was changed in the other.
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
