const DAY = 86_400_000;

/** Returns 0 if the date is missing or in the future. */
export const daysListed = (createdAt: string | null | undefined, now: number): number =>
  Math.max(0, Math.floor((now - Date.parse(createdAt ?? '')) / DAY) || 0);
