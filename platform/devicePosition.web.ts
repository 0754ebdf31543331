import type * as phone from './devicePosition';

/** What the codes of a browser's failure mean. */
const faults: Record<number, phone.PositionFailure> = { 1: 'denied', 3: 'slow' };

export const getCurrentPosition: typeof phone.getCurrentPosition = async (limitMs) => {
  if (!('geolocation' in navigator)) return 'off';
  return new Promise((resolve, reject) => {
    navigator.geolocation.getCurrentPosition(
      ({ coords }) => resolve(coords),
      (error) => {
        const answer = faults[error.code];
        if (answer) resolve(answer);
        else reject(new Error(error.message));
      },
      { timeout: limitMs, maximumAge: 60_000 },
    );
  });
};
