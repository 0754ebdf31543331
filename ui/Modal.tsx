import { createContext, use, useEffect, useEffectEvent, useState } from 'react';
import { Modal as NativeModal, type ModalProps as NativeModalProps } from 'react-native';
import { closeOnBrowserBack } from '@/platform/browserBackButton';
import { FormLockContext } from './formLock';
import { NestedModals, useModalQueue } from './modalQueue';

interface ModalProps extends Omit<NativeModalProps, 'onRequestClose' | 'onShow' | 'onDismiss'> {
  /** Called when the user presses Back or Escape. */
  onRequestClose?: () => void;
}

/** Whether all modals around a component are visible. */
const AncestorsVisibleContext = createContext(true);

/** Covers the whole window, including the system bars. Modals inside it close with it. On iOS, they close first. */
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
      {/* A form that is being sent doesn't lock the controls of a modal that opens from it. */}
      <FormLockContext value={false}>
        <AncestorsVisibleContext value={isShown}>
          <NestedModals onCover={setCovered}>{children}</NestedModals>
        </AncestorsVisibleContext>
      </FormLockContext>
    </NativeModal>
  );
}
