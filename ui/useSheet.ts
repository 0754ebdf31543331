import { useState } from 'react';

/** A sheet that starts afresh at each opening, by its number as the key, and keeps its content while it leaves. */
export function useSheet() {
  const [{ number, visible }, setState] = useState({ number: 0, visible: false });
  return {
    number,
    visible,
    open: () => setState((last) => ({ number: last.number + 1, visible: true })),
    /** Closes this opening. A later one stays. */
    close: () => setState((last) => (last.number === number ? { number, visible: false } : last)),
  };
}

/** The same for a sheet about one of several records: `about` is the one for which it was opened, as it stood then. */
export function useRecordSheet<T>() {
  const sheet = useSheet();
  const [currentRecord, setCurrentRecord] = useState<T | null>(null);
  return {
    ...sheet,
    about: currentRecord,
    open(record: T) {
      setCurrentRecord(record);
      sheet.open();
    },
  };
}
