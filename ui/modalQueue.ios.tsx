import { createContext, useContext, useLayoutEffect, useRef, useState } from 'react';
import type * as shared from './modalQueue';

/**
 * The time after which a modal that was unmounted, or that iOS didn't show, counts as closed. Neither calls
 * `onDismiss`. Longer than the closing animation.
 */
const REMOVAL_MS = 800;
/**
 * The time after which a hidden modal counts as closed even if it hasn't called `onDismiss`. Long enough for slow
 * phones, because the modal below must not close first.
 */
const DISMISS_TIMEOUT_MS = 2000;
/**
 * The time after which a modal that hasn't called `onShow` tries again. While something else is closing, such as a
 * screen, iOS doesn't show a modal and reports no error. Longer than the opening animation.
 */
const SHOW_TIMEOUT_MS = 2000;

/**
 * Creates a queue for modals on the same level: inside the same modal, or not inside any. Only the first one is shown,
 * the others wait until it has closed. `onCover` is called after each change with whether the queue contains modals.
 */
function createModalQueue(onCover?: (isCovered: boolean) => void) {
  const queue: (() => void)[] = [];
  return {
    /** Calls `show` after the earlier modals have closed. Call the returned function when this modal has closed. */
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

/**
 * Modals that aren't inside each other open one after the other, because iOS doesn't show the second while the first is
 * open or closing.
 */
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
      // If iOS hasn't shown the modal, let the others go first and try again.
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

/** A modal inside another one opens on top of it without waiting. Modals inside the same one take turns. */
export const NestedModals: typeof shared.NestedModals = ({ onCover, children }) => {
  const [modalQueue] = useState(() => createModalQueue(onCover));
  return <ModalQueueContext value={modalQueue}>{children}</ModalQueueContext>;
};
