import { ComingScreen } from '@/navigation/ComingScreen';

export const SavedScreen = () => <ComingScreen title="Saved cars" />;
