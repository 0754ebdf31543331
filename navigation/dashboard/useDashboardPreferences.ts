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
  const [isRead, setRead] = useState(false);
  const [error, setError] = useState('');
  // One after the other, so that the last change is what stays.
  const [writes] = useState(createQueue);
  const newest = useRef(0);
  /** The layout on show could not be saved: "Retry save" still has it. */
  const isUnsaved = useRef(false);
  const isFocused = useIsFocused();

  // The dashboard may be open twice. Each time it comes into view, it shows what was changed in the other.
  useEffect(() => {
    if (!isFocused) return;
    let isActive = true;
    const number = newest.current;
    async function read() {
      const text = await writes.run(() => storage.getItem(key)).catch(() => undefined);
      if (!isActive || isUnsaved.current || newest.current !== number) return;
      if (text !== undefined) setPreferences(parseDashboardPreferences(text));
      setError(text === undefined ? 'Your saved layout could not be loaded. Changes will replace it.' : '');
      setRead(true);
    }
    void read();
    return () => {
      isActive = false;
    };
  }, [key, isFocused, writes]);

  function save(next: DashboardPreferences) {
    setPreferences(next);
    setError('');
    newest.current += 1;
    const number = newest.current;
    writes
      .run(() => storage.setItem(key, JSON.stringify(next)))
      .then(() => {
        isUnsaved.current = false;
      })
      .catch(() => {
        if (newest.current !== number) return;
        isUnsaved.current = true;
        setError('Layout has not been saved. Tap Retry to save your changes.');
      });
  }

  return { preferences, isRead, error, save };
}
