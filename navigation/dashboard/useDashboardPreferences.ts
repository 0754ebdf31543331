import { useEffect, useRef, useState } from 'react';
import { createQueue } from '@/core/queue';
import { storage } from '@/platform/storage';
import {
  type DashboardMode,
  type DashboardPreferences,
  defaultPreferences,
  parseDashboardPreferences,
  preferencesKey,
} from './dashboardPreferences';

/** The layout that a person keeps on this device for one of their dashboards. */
export function useDashboardPreferences(userId: string, mode: DashboardMode) {
  const key = preferencesKey(userId, mode);
  const [preferences, setPreferences] = useState(defaultPreferences);
  const [isRead, setRead] = useState(false);
  const [error, setError] = useState('');
  // One after the other, so that the last change is what stays.
  const [writes] = useState(createQueue);
  const newest = useRef(0);

  useEffect(() => {
    let isWanted = true;
    async function read() {
      const text = await storage.getItem(key).catch(() => undefined);
      if (!isWanted) return;
      if (text === undefined) setError('Your saved layout could not be loaded. Changes will replace it.');
      else setPreferences(parseDashboardPreferences(text));
      setRead(true);
    }
    void read();
    return () => {
      isWanted = false;
    };
  }, [key]);

  function save(next: DashboardPreferences) {
    setPreferences(next);
    setError('');
    newest.current += 1;
    const number = newest.current;
    writes
      .run(() => storage.setItem(key, JSON.stringify(next)))
      .catch(() => {
        if (newest.current === number) setError('Layout has not been saved. Tap Retry to save your changes.');
      });
  }

  return { preferences, isRead, error, save };
}
