import { type ReactNode, useLayoutEffect, useState } from 'react';

/**
 * Mounts its navigator anew, at its first screen, whenever `value` changes. A new React key alone won't do: a navigator
 * that mounts as another leaves takes over the other's state.
 */
export function RemountOnChange({ value, children }: { value: string; children: ReactNode }) {
  const [current, setCurrent] = useState(value);
  useLayoutEffect(() => setCurrent(value), [value]);
  return current === value ? children : null;
}
