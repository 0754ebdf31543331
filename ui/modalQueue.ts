import type { ReactNode } from 'react';

/** Android and browsers show any number of layers, the newest on top. */
export const useModalQueue = (
  visible: boolean,
): { visible: boolean; onShow?: () => void; onDismiss?: () => void } => ({ visible: visible });

interface NestedModalsProps {
  /** Hears whether the layer must stay beneath others: iOS would keep it, empty, if it left before them. */
  onCover?: (isCovered: boolean) => void;
  children?: ReactNode;
}

/** Surrounds what a layer holds. */
export const NestedModals = ({ children }: NestedModalsProps): ReactNode => children;
