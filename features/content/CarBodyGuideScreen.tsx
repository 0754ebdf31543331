/*
 * Passes the title “Body types explained” to the `ComingScreen` from the navigation frames, with
 * no data of its own.
 */
import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const CarBodyGuideScreen = () => <ComingScreen title="Body types explained" />;
