import { useState } from 'react';

/** A sheet that starts afresh at each opening, by its number as the key, and keeps its content while it leaves. */
export function useSheet() {
  const [{ openCount, visible }, setState] = useState({ openCount: 0, visible: false });
  return {
    openCount,
    visible,
    open: () => setState((last) => ({ openCount: last.openCount + 1, visible: true })),
    /** Closes this opening. A later one stays. */
    close: () => setState((last) => (last.openCount === openCount ? { openCount, visible: false } : last)),
  };
}

/** The same for a sheet about one of several records: `record` is the one for which it was opened, as it stood then. */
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
