import { useEffect, useState } from 'react';
import { fetchPartnerAgreementStatus, isAgreementSettled } from '@/data/services/partnerAgreementApi';

/** Whether this user's partner agreement is settled. Without a user id there is nothing to ask. */
export function usePartnerAgreement(userId: string | undefined) {
  const [status, setStatus] = useState<{ userId?: string; isSettled: boolean }>();

  useEffect(() => {
    if (!userId) return;
    let isActive = true;
    fetchPartnerAgreementStatus()
      .then(isAgreementSettled)
      .catch(() => false)
      .then((isSettled) => {
        // A signature given meanwhile is newer than this answer.
        if (isActive) setStatus((current) => current ?? { userId, isSettled });
      });
    return () => {
      isActive = false;
      setStatus(undefined);
    };
  }, [userId]);

  return {
    /** Undefined until the answer is there. */
    hasAgreed: status?.userId === userId ? status?.isSettled : undefined,
    accept: () => setStatus({ userId, isSettled: true }),
  };
}
