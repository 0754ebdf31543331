/*
 * Passes the title “Contact us” to the `ComingScreen` from the navigation frames, with no data of
 * its own.
 */
import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const ContactScreen = () => <ComingScreen title="Contact us" />;
