/*
 * Counts down to zero in steps of a second, where each new value sets the timer for the next.
 */
import { useEffect, useState } from 'react';

export function useCountdown(): [secondsLeft: number, start: (seconds: number) => void] {
  const [secondsLeft, setSecondsLeft] = useState(0);
  useEffect(() => {
    if (secondsLeft === 0) return;
    const timer = setTimeout(() => setSecondsLeft(secondsLeft - 1), 1_000);
    // Clears the pending timer when the value changes or the component unmounts, so a restart from
    // 12 to 60 is not overwritten by a late 11.
    return () => clearTimeout(timer);
  }, [secondsLeft]);
  return [secondsLeft, setSecondsLeft];
}
