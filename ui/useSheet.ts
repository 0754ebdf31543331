import { useState } from 'react';

/**
 * The state of a sheet. Use `openCount` as its `key`: each opening then starts with new state, and the content stays
 * during the closing animation.
 */
export function useSheet() {
  const [{ openCount, visible }, setState] = useState({ openCount: 0, visible: false });
  return {
    openCount,
    visible,
    open: () => setState((last) => ({ openCount: last.openCount + 1, visible: true })),
    /** Has no effect if the sheet has been opened again since this render. */
    close: () => setState((last) => (last.openCount === openCount ? { openCount, visible: false } : last)),
  };
}

/** For a sheet about one of several records. `record` is the one that was passed to `open`, and isn't updated. */
export function useRecordSheet<T>() {
  const sheet = useSheet();
  const [currentRecord, setCurrentRecord] = useState<T | null>(null);
  return {
    ...sheet,
    record: currentRecord,
    open(record: T) {
      setCurrentRecord(record);
      sheet.open();
    },
  };
}
