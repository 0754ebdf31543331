const DAY = 86_400_000;

/** Whole days since a listing was made. Phones may be slow: what has just been listed isn't from tomorrow. */
export const daysListed = (createdAt: string | null | undefined, now: number): number =>
  Math.max(0, Math.floor((now - Date.parse(createdAt ?? '')) / DAY) || 0);
