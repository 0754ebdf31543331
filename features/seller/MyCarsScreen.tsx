/*
 * Renders `ComingScreen` titled My cars, without loading any data.
 */
import { ComingScreen } from '@/navigation/ComingScreen';

export const MyCarsScreen = () => <ComingScreen title="My cars" />;
