import { useEffect, useEffectEvent, useState } from 'react';
import type { PageActions } from '@/core/loading/usePageActions';
import type { ServiceJob } from '@/data/services/serviceRecords';

/** Clears an action's notice when the job's status changes, as the notice may no longer be true. */
export function useClearStaleNotice({ notice, clear }: PageActions, job: ServiceJob | undefined): void {
  const status = job?.status;
  const [shown, setShown] = useState({ notice, status });
  if (shown.notice !== notice) setShown({ notice, status });
  const isStale = notice !== null && shown.status !== status;
  const clearNotice = useEffectEvent(clear);
  useEffect(() => {
    if (isStale) clearNotice();
  }, [isStale]);
}
