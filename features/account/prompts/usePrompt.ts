import { useState } from 'react';
import { useShallow } from 'zustand/react/shallow';
import { useAuthStore } from '@/core/session/authStore';
import { getMissingDetails } from './promptRules';

/**
 * Names of prompts that the user has completed or dismissed. They stay hidden until the app restarts, even
 * for another user.
 */
const dismissedPrompts = new Set<string>();

export function usePrompt(name: string) {
  const missing = useAuthStore(useShallow(getMissingDetails));
  const userId = useAuthStore((state) => state.user?.id);
  const [isDue, setDue] = useState(() => !dismissedPrompts.has(name));
  return {
    missing,
    userId,
    isDue,
    dismiss() {
      dismissedPrompts.add(name);
      setDue(false);
    },
  };
}
