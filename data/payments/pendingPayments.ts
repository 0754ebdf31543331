import { getCurrentUserId } from '@/core/session/authStore';
import { storage } from '@/platform/storage';

/**
 * Remembers on this device what each person has begun to pay for something, until the marketplace has heard of it: also
 * when the app was closed meanwhile, as a bank's own app may push it out of memory in the midst of a payment.
 */
export function createPendingPaymentStore<Payment>(storageKey: string) {
  let cachedPayments: Promise<Record<string, Payment>> | undefined;
  const readStorage = async () => JSON.parse((await storage.getItem(storageKey)) ?? '{}');
  const loadAll = () => {
    cachedPayments ??= readStorage().catch(() => ({}));
    return cachedPayments;
  };
  const toKey = (id: string) => `${getCurrentUserId()} ${id}`;

  return {
    load: async (id: string): Promise<Payment | null> => (await loadAll())[toKey(id)] ?? null,

    /** Null forgets it. */
    async save(id: string, payment: Payment | null): Promise<void> {
      const key = toKey(id);
      const payments = await loadAll();
      if (!payment && !payments[key]) return;
      if (payment) payments[key] = payment;
      else delete payments[key];
      await storage
        .setItem(storageKey, JSON.stringify(payments))
        .catch((error) => console.warn('A pending payment could not be saved:', error));
    },
  };
}
