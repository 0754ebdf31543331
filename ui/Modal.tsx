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
const Stays = createContext(true);

/** A layer over the whole window, the system's bars included. What lies over it leaves with it, and first. */
export function Modal({ visible = true, onRequestClose, children, ...props }: ModalProps) {
  const leave = useEffectEvent(() => onRequestClose?.());
  useEffect(() => (visible ? closeOnBrowserBack(() => leave()) : undefined), [visible]);
  const stays = use(Stays) && visible;
  const [isCovered, setCovered] = useState(false);
  return (
    <NativeModal
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={onRequestClose}
      {...useModalQueue(stays || isCovered)}
      {...props}
    >
      {/* A form below that waits for its answer doesn't lock what lies over it. */}
      <FormLockContext value={false}>
        <Stays value={stays}>
          <NestedModals onCover={setCovered}>{children}</NestedModals>
        </Stays>
      </FormLockContext>
    </NativeModal>
  );
}
