import { useEffect, useState } from 'react';
import { useAppActive } from '@/core/useAppActive';
import { storage } from '@/platform/storage';

const TOGGLE_INTERVAL = 20_000;

/** Alternately shows and hides the assistant's greeting, until the user has dismissed it. */
export function useGreeting(userId: string) {
  const key = `quillo_greeting_dismissed:${userId}`;
  const isActive = useAppActive();
  // `true` until storage has been read, and if reading fails: a dismissed greeting must not reappear.
  const [isDismissed, setDismissed] = useState(true);
  const [isVisible, setVisible] = useState(false);

  useEffect(() => {
    storage.getItem(key).then(
      (value) => setDismissed(value === 'true'),
      () => {},
    );
  }, [key]);

  const isEnabled = isActive && !isDismissed;
  useEffect(() => {
    if (!isEnabled) return;
    setVisible(true);
    const timer = setInterval(() => setVisible((wasVisible) => !wasVisible), TOGGLE_INTERVAL);
    return () => clearInterval(timer);
  }, [isEnabled]);

  return {
    isVisible: isEnabled && isVisible,
    hideGreeting: () => setVisible(false),
    dismissGreeting() {
      setDismissed(true);
      storage.setItem(key, 'true').catch(() => {});
    },
  };
}
