/*
 * Passes the “About” title to the `ComingScreen` from the navigation frames, with no data of its
 * own.
 */
import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const AboutScreen = () => <ComingScreen title="About Velostra" />;
