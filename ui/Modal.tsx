import { createContext, use, useEffect, useEffectEvent, useState } from 'react';
import { Modal as NativeModal, type ModalProps as NativeModalProps } from 'react-native';
import { closeOnBrowserBack } from '@/platform/browserBackButton';
import { FormLockContext } from './formLock';
import { NestedModals, useModalQueue } from './modalQueue';

interface ModalProps extends Omit<NativeModalProps, 'onRequestClose' | 'onShow' | 'onDismiss'> {
  /** The person wants to leave the layer: by the Back button, the Escape key or a gesture. */
  onRequestClose?: () => void;
}

/** Whether the layers around something stay on show. */
const AncestorsVisibleContext = createContext(true);

/** A layer over the whole window, the system's bars included. What lies over it leaves with it, and first. */
export function Modal({ visible = true, onRequestClose, children, ...props }: ModalProps) {
  const requestClose = useEffectEvent(() => onRequestClose?.());
  useEffect(() => (visible ? closeOnBrowserBack(() => requestClose()) : undefined), [visible]);
  const isShown = use(AncestorsVisibleContext) && visible;
  const [isCovered, setCovered] = useState(false);
  return (
    <NativeModal
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={onRequestClose}
      {...useModalQueue(isShown || isCovered)}
      {...props}
    >
      {/* A form below that waits for its answer doesn't lock what lies over it. */}
      <FormLockContext value={false}>
        <AncestorsVisibleContext value={isShown}>
          <NestedModals onCover={setCovered}>{children}</NestedModals>
        </AncestorsVisibleContext>
      </FormLockContext>
    </NativeModal>
  );
}
