import { NavigationContext } from '@react-navigation/native';
import { use, useState, useSyncExternalStore } from 'react';
import type { BottomSheetContentProps } from './BottomSheetContent';
import { Modal } from './Modal';

/** Whether the page on which something stands is in front. What stands on none always is. */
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
 * A sheet over the bottom of its page, which the finger can pull down. While another page is in front, it steps aside
 * with what has been typed there.
 */
export function BottomSheet(props: BottomSheetContentProps) {
  const { busy, title, 'aria-label': label = title } = props;
  const isFocused = useIsScreenFocused();
  const visible = props.visible && isFocused;
  const onClose = busy ? ignoreClose : props.onClose;
  const [hasOpened, setHasOpened] = useState(visible);
  if (visible && !hasOpened) setHasOpened(true);
  if (!hasOpened) return null;
  // Read only now: many pages have a sheet, and few people open it.
  const { BottomSheetContent } = require('./BottomSheetContent') as typeof import('./BottomSheetContent');
  return (
    <Modal transparent visible={visible} onRequestClose={onClose} animationType="slide" aria-label={label}>
      <BottomSheetContent {...props} visible={visible} onClose={onClose} />
    </Modal>
  );
}

const ignoreClose = () => {};
