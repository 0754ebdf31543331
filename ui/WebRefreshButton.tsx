import type { ReactElement } from 'react';

/** Phones have pull to refresh. Browsers show a button instead. */
export function WebRefreshButton(_: { busy: boolean; onPress: () => void }): ReactElement | null {
  return null;
}
