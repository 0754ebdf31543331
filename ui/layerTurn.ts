import type { ReactNode } from 'react';

/** Android and browsers show any number of layers, the newest on top. */
export const useLayerTurn = (
  wanted: boolean,
): { visible: boolean; onShow?: () => void; onDismiss?: () => void } => ({ visible: wanted });

/** Surrounds what a layer holds. */
export const InnerLayers = ({ children }: { children?: ReactNode }): ReactNode => children;
