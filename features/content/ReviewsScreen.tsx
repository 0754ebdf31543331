/*
 * Passes the title “Reviews” to the `ComingScreen` from the navigation frames, with no data of its
 * own.
 */
import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const ReviewsScreen = () => <ComingScreen title="Reviews" />;
