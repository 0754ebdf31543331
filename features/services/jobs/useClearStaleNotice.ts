import { useEffect, useEffectEvent, useState } from 'react';
import type { PageActions } from '@/core/loading/usePageActions';
import type { ServiceJob } from '@/data/services/serviceRecords';

/** Once the job has moved on, what was done before is old news, and stays so when it comes back to where it was. */
export function useClearStaleNotice({ notice, clear }: PageActions, job: ServiceJob | undefined): void {
  const status = job?.status;
  const [told, setTold] = useState({ notice, status });
  if (told.notice !== notice) setTold({ notice, status });
  const isOld = notice !== null && told.status !== status;
  const forget = useEffectEvent(clear);
  useEffect(() => {
    if (isOld) forget();
  }, [isOld]);
}
