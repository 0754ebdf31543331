import type { ReactNode } from 'react';

/** Android and browsers can show several modals at once, so there is no queue. */
export const useModalQueue = (
  visible: boolean,
): { visible: boolean; onShow?: () => void; onDismiss?: () => void } => ({ visible: visible });

interface NestedModalsProps {
  /**
   * Only called on iOS, when a modal inside this one opens or has closed. Keep this one visible while `isCovered` is
   * true: if it closed first, iOS would leave an empty modal on the screen.
   */
  onCover?: (isCovered: boolean) => void;
  children?: ReactNode;
}

/** Wraps the content of a modal. */
export const NestedModals = ({ children }: NestedModalsProps): ReactNode => children;
