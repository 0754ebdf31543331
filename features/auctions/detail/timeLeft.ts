/** How long an own bid can still be cancelled: "45m", "1h 5m". */
export function formatCancelWindowRemaining(milliseconds: number): string {
  const minutes = Math.max(0, Math.ceil(milliseconds / 60_000));
  return minutes < 60 ? `${minutes}m` : `${Math.floor(minutes / 60)}h ${minutes % 60}m`;
}

/** How long the seller can still answer a Buy It Now request: "4m 9s", "2h 4m 9s". */
export function formatBinWindowRemaining(milliseconds: number): string {
  if (milliseconds <= 0) return 'Expired';
  const seconds = Math.ceil(milliseconds / 1000);
  const hours = Math.floor(seconds / 3600);
  return `${hours > 0 ? `${hours}h ` : ''}${Math.floor(seconds / 60) % 60}m ${seconds % 60}s`;
}
