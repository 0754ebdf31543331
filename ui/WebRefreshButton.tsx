import type { ReactElement } from 'react';

/** Phones refresh by a pull; the browser build, which has none, shows a button instead. */
export function WebRefreshButton(_: { busy: boolean; onPress: () => void }): ReactElement | null {
  return null;
}
