import { useEffect, useState } from 'react';
import { AccessibilityInfo } from 'react-native';

/** Whether the person has asked their device for less movement. Until it has answered, they count as having done so. */
export function useReduceMotionPreference(): boolean {
  const [isReduced, setReduced] = useState(true);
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
