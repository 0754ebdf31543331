import { type ReactNode, useLayoutEffect, useState } from 'react';

/**
 * Remounts a navigator at its first screen when `value` changes. Changing its React `key` isn't enough: a navigator
 * that mounts while another unmounts takes over the other's state.
 */
export function RemountOnChange({ value, children }: { value: string; children: ReactNode }) {
  const [current, setCurrent] = useState(value);
  useLayoutEffect(() => setCurrent(value), [value]);
  return current === value ? children : null;
}
