import { useRef, useState } from 'react';
import { AccessibilityInfo } from 'react-native';
import { errorText } from '@/core/errorText';

/**
 * A form's request: one at a time, whether it is sent by the button or by the keyboard, with what a person
 * reads when it fails.
 */
export function useFormRequest(failure?: string) {
  const running = useRef(false);
  const [busy, setBusy] = useState(false);
  const [error, setError] = useState<string | null>(null);

  function tell(message: string | null) {
    setError(message);
    // Browsers read alerts out by themselves.
    if (message) AccessibilityInfo.announceForAccessibility(message);
  }

  async function send(request: () => Promise<unknown>): Promise<void> {
    if (running.current) return;
    running.current = true;
    setBusy(true);
    setError(null);
    try {
      await request();
    } catch (fault) {
      tell(errorText(fault, failure));
    } finally {
      running.current = false;
      setBusy(false);
    }
  }

  return { busy, error, setError: tell, send };
}
