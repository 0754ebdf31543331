import type * as phone from './devicePosition';

/** The codes of `GeolocationPositionError`. */
const failuresByCode: Record<number, phone.PositionFailure> = { 1: 'denied', 3: 'slow' };

export const getCurrentPosition: typeof phone.getCurrentPosition = async (timeoutMs) => {
  if (!('geolocation' in navigator)) return 'off';
  return new Promise((resolve, reject) => {
    navigator.geolocation.getCurrentPosition(
      ({ coords }) => resolve(coords),
      (error) => {
        const failure = failuresByCode[error.code];
        if (failure) resolve(failure);
        else reject(new Error(error.message));
      },
      { timeout: timeoutMs, maximumAge: 60_000 },
    );
  });
};
