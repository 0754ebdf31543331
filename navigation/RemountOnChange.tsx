import { type ReactNode, useLayoutEffect, useState } from 'react';

/**
 * Mounts its navigator anew, at its first screen, whenever `on` changes. A new React key alone won't do: a navigator
 * that mounts as another leaves takes over the other's state.
 */
export function RemountOnChange({ on, children }: { on: string; children: ReactNode }) {
  const [current, setCurrent] = useState(on);
  useLayoutEffect(() => setCurrent(on), [on]);
  return current === on ? children : null;
}
