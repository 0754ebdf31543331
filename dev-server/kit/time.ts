const DAY_MS = 86_400_000;

/** Times are kept as the API sends them. */
export const iso = (time: number): string => new Date(time).toISOString();
export const now = (): string => iso(Date.now());
export const daysAgo = (days: number): string => iso(Date.now() - days * DAY_MS);
export const daysAhead = (days: number): string => daysAgo(-days);
