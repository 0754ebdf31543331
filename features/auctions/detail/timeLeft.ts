/** Returns the time left to reply to a Buy It Now request: "4m 9s", "2h 4m 9s" or "Expired". */
export function formatBinWindowRemaining(milliseconds: number): string {
  if (milliseconds <= 0) return 'Expired';
  const seconds = Math.ceil(milliseconds / 1000);
  const hours = Math.floor(seconds / 3600);
  return `${hours > 0 ? `${hours}h ` : ''}${Math.floor(seconds / 60) % 60}m ${seconds % 60}s`;
}
