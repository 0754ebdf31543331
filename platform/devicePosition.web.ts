import type * as phone from './devicePosition';

/** What the codes of a browser's failure mean. */
const faults: Record<number, phone.NoPosition> = { 1: 'denied', 3: 'slow' };

export const readPosition: typeof phone.readPosition = async (limitMs) => {
  if (!('geolocation' in navigator)) return 'off';
  return new Promise((resolve, reject) => {
    navigator.geolocation.getCurrentPosition(
      ({ coords }) => resolve(coords),
      (fault) => {
        const answer = faults[fault.code];
        if (answer) resolve(answer);
        else reject(new Error(fault.message));
      },
      { timeout: limitMs, maximumAge: 60_000 },
    );
  });
};
