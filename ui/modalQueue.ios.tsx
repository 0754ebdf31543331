import { createContext, useContext, useLayoutEffect, useRef, useState } from 'react';
import type * as shared from './modalQueue';

/** More than a layer takes to leave. One that is removed as a whole doesn't tell when it has gone. */
const REMOVAL_MS = 800;
/** A hidden one does, and a slow phone takes its time: what lies beneath mustn't leave before. */
const DISMISS_TIMEOUT_MS = 2000;
/** More than a layer takes to appear. iOS refuses it without a word while something else, a page say, is leaving. */
const SHOW_TIMEOUT_MS = 2000;

/** Layers beside each other, in their order. The first is on show, or on its way out. `onCover`: whether there are any. */
function createModalQueue(onCover?: (isCovered: boolean) => void) {
  const queue: (() => void)[] = [];
  return {
    /** Shows the layer once those before it have gone. Call what it gives when this one has gone, too. */
    add(show: () => void) {
      queue.push(show);
      onCover?.(true);
      if (queue[0] === show) show();
      return () => {
        const index = queue.indexOf(show);
        if (index < 0) return;
        queue.splice(index, 1);
        if (index === 0) queue[0]?.();
        onCover?.(queue.length > 0);
      };
    },
  };
}

const ModalQueueContext = createContext(createModalQueue());

/** iOS never shows a layer that opens while another beside it is open or leaving. It waits for its turn here. */
export const useModalQueue: typeof shared.useModalQueue = (visible) => {
  const modalQueue = useContext(ModalQueueContext);
  const [isFirst, setFirst] = useState(false);
  const [retries, setRetries] = useState(0);
  const removeRef = useRef(() => {});
  const showTimeout = useRef<ReturnType<typeof setTimeout>>(undefined);
  const removalTimeout = useRef<ReturnType<typeof setTimeout>>(undefined);

  useLayoutEffect(() => {
    if (!visible) {
      clearTimeout(removalTimeout.current);
      if (removalTimeout.current) removalTimeout.current = setTimeout(removeRef.current, DISMISS_TIMEOUT_MS);
      return;
    }
    let wasShown = false;
    const remove = modalQueue.add(() => {
      wasShown = true;
      setFirst(true);
      // Refused, it lets the others go first, and tries again.
      showTimeout.current = setTimeout(() => setRetries((count) => count + 1), SHOW_TIMEOUT_MS);
    });
    return () => {
      clearTimeout(showTimeout.current);
      setFirst(false);
      if (!wasShown) return remove();
      removeRef.current = remove;
      removalTimeout.current = setTimeout(remove, REMOVAL_MS);
    };
  }, [visible, modalQueue, retries]);

  return {
    visible: visible && isFirst,
    onShow: () => clearTimeout(showTimeout.current),
    onDismiss: () => removeRef.current(),
  };
};

/** A layer within another opens over it at once. Those within the same one take turns. */
export const NestedModals: typeof shared.NestedModals = ({ onCover, children }) => {
  const [modalQueue] = useState(() => createModalQueue(onCover));
  return <ModalQueueContext value={modalQueue}>{children}</ModalQueueContext>;
};
