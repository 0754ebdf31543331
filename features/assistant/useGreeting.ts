import { useEffect, useState } from 'react';
import { useAppActive } from '@/core/useAppActive';
import { storage } from '@/platform/storage';

const CHANGES_EVERY = 20_000;

/** The assistant's word to a newcomer: it comes and goes, until they have dismissed it for good. */
export function useGreeting(userId: string) {
  const key = `quillo_greeting_dismissed:${userId}`;
  const isActive = useAppActive();
  // Nobody is greeted twice because their answer can't be read.
  const [isDismissed, setDismissed] = useState(true);
  const [isDue, setDue] = useState(false);

  useEffect(() => {
    storage.getItem(key).then(
      (answer) => setDismissed(answer === 'true'),
      () => {},
    );
  }, [key]);

  const isWanted = isActive && !isDismissed;
  useEffect(() => {
    if (!isWanted) return;
    setDue(true);
    const timer = setInterval(() => setDue((before) => !before), CHANGES_EVERY);
    return () => clearInterval(timer);
  }, [isWanted]);

  return {
    isDue: isWanted && isDue,
    rest: () => setDue(false),
    dismissGreeting() {
      setDismissed(true);
      storage.setItem(key, 'true').catch(() => {});
    },
  };
}
