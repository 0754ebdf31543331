import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const SavedScreen = () => <ComingScreen title="Saved cars" />;
