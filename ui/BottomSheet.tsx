import { NavigationContext } from '@react-navigation/native';
import { use, useState, useSyncExternalStore } from 'react';
import type { BottomSheetContentProps } from './BottomSheetContent';
import { Modal } from './Modal';

/** Whether the surrounding screen is focused. `true` outside of any screen. */
function useIsScreenFocused(): boolean {
  const navigation = use(NavigationContext);
  return useSyncExternalStore(
    (onChange) => {
      const unsubscribeFocus = navigation?.addListener('focus', onChange);
      const unsubscribeBlur = navigation?.addListener('blur', onChange);
      return () => {
        unsubscribeFocus?.();
        unsubscribeBlur?.();
      };
    },
    () => navigation?.isFocused() ?? true,
  );
}

/**
 * A sheet at the bottom of the window. While the surrounding screen isn't focused, the sheet is hidden and its children
 * are unmounted. So keep the user's input in a component that contains the sheet.
 */
export function BottomSheet(props: BottomSheetContentProps) {
  const { busy, title, 'aria-label': label = title } = props;
  const isFocused = useIsScreenFocused();
  const visible = props.visible && isFocused;
  const onClose = busy ? ignoreClose : props.onClose;
  const [hasOpened, setHasOpened] = useState(visible);
  if (visible && !hasOpened) setHasOpened(true);
  if (!hasOpened) return null;
  // Load this module only when the sheet first opens: many screens have a sheet that few users open.
  const { BottomSheetContent } = require('./BottomSheetContent') as typeof import('./BottomSheetContent');
  return (
    <Modal transparent visible={visible} onRequestClose={onClose} animationType="slide" aria-label={label}>
      <BottomSheetContent {...props} visible={visible} onClose={onClose} />
    </Modal>
  );
}

const ignoreClose = () => {};
