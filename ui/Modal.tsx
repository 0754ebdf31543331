import { type ModalProps, Modal as NativeModal } from 'react-native';

/** A layer over the whole window, the system's bars included. */
export const Modal = (props: ModalProps) => (
  <NativeModal statusBarTranslucent navigationBarTranslucent {...props} />
);
