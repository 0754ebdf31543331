import { createContext, use, useEffect, useEffectEvent, useState } from 'react';
import { Modal as NativeModal, type ModalProps as NativeModalProps } from 'react-native';
import { closeOnBack } from '@/platform/backButton';
import { FormLock } from './formLock';
import { InnerLayers, useLayerTurn } from './layerTurn';

interface ModalProps extends Omit<NativeModalProps, 'onRequestClose' | 'onShow' | 'onDismiss'> {
  /** The person wants to leave the layer: by the Back button, the Escape key or a gesture. */
  onRequestClose?: () => void;
}

/** Whether the layers around something stay on show. */
const Stays = createContext(true);

/** A layer over the whole window, the system's bars included. What lies over it leaves with it, and first. */
export function Modal({ visible = true, onRequestClose, children, ...props }: ModalProps) {
  const leave = useEffectEvent(() => onRequestClose?.());
  useEffect(() => (visible ? closeOnBack(() => leave()) : undefined), [visible]);
  const stays = use(Stays) && visible;
  const [isCovered, setCovered] = useState(false);
  return (
    <NativeModal
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={onRequestClose}
      {...useLayerTurn(stays || isCovered)}
      {...props}
    >
      {/* A form below that waits for its answer doesn't lock what lies over it. */}
      <FormLock value={false}>
        <Stays value={stays}>
          <InnerLayers onCover={setCovered}>{children}</InnerLayers>
        </Stays>
      </FormLock>
    </NativeModal>
  );
}
