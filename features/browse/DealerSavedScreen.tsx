import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const DealerSavedScreen = () => <ComingScreen title="Saved vehicles" />;
