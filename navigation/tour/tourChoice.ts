import { send } from '@/core/requests/request';

const NATIVE_GUIDED_TOUR_VERSION = 3;

export type TourChoice = 'tour_completed' | 'tour_skipped';

/** Storage key for whether the user has completed or skipped the tour. A new version reopens the tour for everyone. */
export const nativeGuidedTourKey = (userId: string): string =>
  `velostra:native-guided-tour:v${NATIVE_GUIDED_TOUR_VERSION}:${userId}`;

export const shouldAutoRunNativeTour = (choice: string | null): boolean =>
  choice !== 'skipped' && choice !== 'completed';

export const sendTourChoice = (action: TourChoice) =>
  send('PATCH', '/users/me/introduction', { action, version: 2 });
