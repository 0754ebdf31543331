import type { ReactNode } from 'react';

/** Android and browsers can show several modals at once, so there is no queue. */
export const useModalQueue = (
  visible: boolean,
): { visible: boolean; onShow?: () => void; onDismiss?: () => void } => ({ visible: visible });

interface NestedModalsProps {
  /**
   * Called with whether modals inside this one are open. Keep this one visible until they have closed: if it closed
   * first, iOS would leave an empty modal on the screen.
   */
  onCover?: (isCovered: boolean) => void;
  children?: ReactNode;
}

/** Wraps the content of a modal. */
export const NestedModals = ({ children }: NestedModalsProps): ReactNode => children;
