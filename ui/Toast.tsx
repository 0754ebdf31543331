/*
 * Holds one toast's state in a hook and mounts the content only while it is visible, so a toast
 * shown after hiding starts with a fresh timer.
 */
import { useState } from 'react';
import { ToastContent, type ToastProps, type ToastType } from './ToastContent';

export function Toast({ visible, ...toast }: ToastProps) {
  return visible ? <ToastContent {...toast} /> : null;
}

export function useToast() {
  const [toast, setToast] = useState<Omit<ToastProps, 'onHide'>>({ visible: false, message: '' });
  return {
    toast,
    // Replaces the whole state, so an omitted `type` or `duration` isn't inherited from the
    // previous message.
    show: (message: string, type?: ToastType, duration?: number) =>
      setToast({ visible: true, message, type, duration }),
    hide: () => setToast((last) => ({ ...last, visible: false })),
  };
}
