const DAY_MS = 86_400_000;

/** Sample data are always as old as they were on the day when they were written. */
export const daysAgo = (days: number): string => new Date(Date.now() - days * DAY_MS).toISOString();
export const daysAhead = (days: number): string => daysAgo(-days);
