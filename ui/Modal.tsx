import { useEffect, useEffectEvent } from 'react';
import { Modal as NativeModal, type ModalProps as NativeModalProps } from 'react-native';
import { closeOnBack } from '@/platform/backButton';
import { FormLock } from './formLock';
import { InnerLayers, useLayerTurn } from './layerTurn';

interface ModalProps extends Omit<NativeModalProps, 'onRequestClose' | 'onShow' | 'onDismiss'> {
  /** The person wants to leave the layer: by the Back button, the Escape key or a gesture. */
  onRequestClose?: () => void;
}

/** A layer over the whole window, the system's bars included. */
export function Modal({ visible = true, onRequestClose, children, ...props }: ModalProps) {
  const leave = useEffectEvent(() => onRequestClose?.());
  useEffect(() => (visible ? closeOnBack(() => leave()) : undefined), [visible]);
  return (
    <NativeModal
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={onRequestClose}
      {...useLayerTurn(visible)}
      {...props}
    >
      {/* A form below that waits for its answer doesn't lock what lies over it. */}
      <FormLock value={false}>
        <InnerLayers>{children}</InnerLayers>
      </FormLock>
    </NativeModal>
  );
}
