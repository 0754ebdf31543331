/*
 * Keeps unfinished payments in one JSON object per storage key, read once and then served from
 * memory. Saving changes that object first and writes it out whole afterwards, so a failed write
 * still leaves the payment readable until the app ends.
 */
import { getCurrentUserId } from '@/core/session/authStore';
import { storage } from '@/platform/storage';

/** Stores payments on the device, so that the app can still check them after a restart. */
export function createPendingPaymentStore<Payment>(storageKey: string) {
  // Holds the promise, not its result, so that simultaneous first calls share one read and one
  // object.
  let cachedPayments: Promise<Record<string, Payment>> | undefined;
  const readStorage = async () => JSON.parse((await storage.getItem(storageKey)) ?? '{}');
  const loadAll = () => {
    cachedPayments ??= readStorage().catch(() => ({}));
    return cachedPayments;
  };
  // Users of the same device share the stored object, so the user’s id is part of each key.
  const toKey = (id: string) => `${getCurrentUserId()} ${id}`;

  return {
    load: async (id: string): Promise<Payment | null> => (await loadAll())[toKey(id)] ?? null,

    /** `null` deletes the payment. */
    async save(id: string, payment: Payment | null): Promise<void> {
      // Built before the first `await`, so a change of user in the meantime can’t file the payment
      // under someone else.
      const key = toKey(id);
      const payments = await loadAll();
      // Deleting a payment that isn’t there needs no write.
      if (!payment && !payments[key]) return;
      if (payment) payments[key] = payment;
      else delete payments[key];
      await storage
        .setItem(storageKey, JSON.stringify(payments))
        .catch((error) => console.warn('A pending payment could not be saved:', error));
    },
  };
}
