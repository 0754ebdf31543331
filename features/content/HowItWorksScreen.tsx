/*
 * Passes the title “How it works” to the `ComingScreen` from the navigation frames, with no data
 * of its own.
 */
import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const HowItWorksScreen = () => <ComingScreen title="How it works" />;
