import { useEffect, useState } from 'react';
import { AccessibilityInfo } from 'react-native';

/** Whether the person has asked their device for less movement. */
export function useReduceMotionPreference(): boolean {
  const [isReduced, setReduced] = useState(false);
  useEffect(() => {
    let isWanted = true;
    const take = (answer: boolean) => {
      if (isWanted) setReduced(answer);
    };
    AccessibilityInfo.isReduceMotionEnabled().then(take, () => {});
    const subscription = AccessibilityInfo.addEventListener('reduceMotionChanged', take);
    return () => {
      isWanted = false;
      subscription?.remove();
    };
  }, []);
  return isReduced;
}
