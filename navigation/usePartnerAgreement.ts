import { useEffect, useState } from 'react';
import { fetchPartnerAgreementStatus, isAgreementSettled } from '@/data/services/partnerAgreementStatus';

/** Loads whether the partner agreement has been accepted or isn't required. Without `userId`, nothing is loaded. */
export function usePartnerAgreement(userId: string | undefined) {
  const [status, setStatus] = useState<{ userId?: string; isSettled: boolean }>();

  useEffect(() => {
    if (!userId) return;
    let isActive = true;
    fetchPartnerAgreementStatus()
      .then(isAgreementSettled)
      .catch(() => false)
      .then((isSettled) => {
        // If the user has signed while the request was running, ignore the response, which is outdated.
        if (isActive) setStatus((current) => current ?? { userId, isSettled });
      });
    return () => {
      isActive = false;
      setStatus(undefined);
    };
  }, [userId]);

  return {
    /** `undefined` while loading or without `userId`. Also `false` if the status couldn't be loaded. */
    hasAgreed: status?.userId === userId ? status?.isSettled : undefined,
    accept: () => setStatus({ userId, isSettled: true }),
  };
}
