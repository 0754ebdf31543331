import { useState } from 'react';

export type ToastType = 'success' | 'error' | 'info' | 'saved';

export interface ToastProps {
  visible: boolean;
  message: string;
  type?: ToastType;
  /** Asks the owner to set `visible` to false. */
  onHide: () => void;
  duration?: number;
}

/** A short message at the top of the screen, which leaves by itself. */
export function Toast({ visible, ...toast }: ToastProps) {
  if (!visible) return null;
  // Read only now: the first screen needn't wait for the code that moves it.
  const { ShownToast } = require('./ShownToast') as typeof import('./ShownToast');
  return <ShownToast {...toast} />;
}

export function useToast() {
  const [toast, setToast] = useState({ visible: false, message: '', type: 'info' as ToastType });
  return {
    toast,
    show: (message: string, type: ToastType = 'info') => setToast({ visible: true, message, type }),
    hide: () => setToast((last) => ({ ...last, visible: false })),
  };
}
