import { useState } from 'react';
import { Modal } from './Modal';
import type { SheetProps } from './Sheet';

/** A sheet over the bottom of the page, which the finger can pull down. */
export function BottomSheet(props: SheetProps) {
  const { visible, busy, title, 'aria-label': label = title } = props;
  const onClose = busy ? stay : props.onClose;
  const [hasOpened, setHasOpened] = useState(visible);
  if (visible && !hasOpened) setHasOpened(true);
  if (!hasOpened) return null;
  // Read only now: many pages have a sheet, and few people open it.
  const { Sheet } = require('./Sheet') as typeof import('./Sheet');
  return (
    <Modal transparent visible={visible} onRequestClose={onClose} animationType="slide" aria-label={label}>
      <Sheet {...props} onClose={onClose} />
    </Modal>
  );
}

const stay = () => {};
