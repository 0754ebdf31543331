import { useEffect, useEffectEvent, useState } from 'react';
import type { PageActions } from '@/core/loading/usePageActions';
import type { ServiceJob } from '@/data/services/serviceRecords';

/** Clears an action's notice or error when the job's status changes, as the text may no longer be true. */
export function useClearStaleResult(
  { notice, error, clear }: PageActions,
  job: ServiceJob | undefined,
): void {
  const text = notice ?? error;
  const status = job?.status;
  const [shown, setShown] = useState({ text, status });
  if (shown.text !== text) setShown({ text, status });
  const isStale = text !== null && shown.status !== status;
  const clearResult = useEffectEvent(clear);
  useEffect(() => {
    if (isStale) clearResult();
  }, [isStale]);
}
