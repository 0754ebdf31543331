import { createContext, useContext, useLayoutEffect, useRef, useState } from 'react';
import type * as others from './modalQueue';

/** More than a layer takes to leave. One that is removed as a whole doesn't tell when it has gone. */
const LEAVES_MS = 800;
/** A hidden one does, and a slow phone takes its time: what lies beneath mustn't leave before. */
const TELLS_MS = 2000;
/** More than a layer takes to appear. iOS refuses it without a word while something else, a page say, is leaving. */
const APPEARS_MS = 2000;

/** Layers beside each other, in their order. The first is on show, or on its way out. `onCover`: whether there are any. */
function createLayers(onCover?: (isCovered: boolean) => void) {
  const queue: (() => void)[] = [];
  return {
    /** Shows the layer once those before it have gone. Call what it gives when this one has gone, too. */
    enter(show: () => void) {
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

const Layers = createContext(createLayers());

/** iOS never shows a layer that opens while another beside it is open or leaving. It waits for its turn here. */
export const useModalQueue: typeof others.useModalQueue = (visible) => {
  const layers = useContext(Layers);
  const [hasTurn, setTurn] = useState(false);
  const [refusals, setRefusals] = useState(0);
  const end = useRef(() => {});
  const patience = useRef<ReturnType<typeof setTimeout>>(undefined);
  const leaving = useRef<ReturnType<typeof setTimeout>>(undefined);

  useLayoutEffect(() => {
    if (!visible) {
      clearTimeout(leaving.current);
      if (leaving.current) leaving.current = setTimeout(end.current, TELLS_MS);
      return;
    }
    let wasShown = false;
    const leave = layers.enter(() => {
      wasShown = true;
      setTurn(true);
      // Refused, it lets the others go first, and tries again.
      patience.current = setTimeout(() => setRefusals((count) => count + 1), APPEARS_MS);
    });
    return () => {
      clearTimeout(patience.current);
      setTurn(false);
      if (!wasShown) return leave();
      end.current = leave;
      leaving.current = setTimeout(leave, LEAVES_MS);
    };
  }, [visible, layers, refusals]);

  return {
    visible: visible && hasTurn,
    onShow: () => clearTimeout(patience.current),
    onDismiss: () => end.current(),
  };
};

/** A layer within another opens over it at once. Those within the same one take turns. */
export const NestedModals: typeof others.NestedModals = ({ onCover, children }) => {
  const [layers] = useState(() => createLayers(onCover));
  return <Layers value={layers}>{children}</Layers>;
};
