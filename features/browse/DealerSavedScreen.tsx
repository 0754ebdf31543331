import { ComingScreen } from '@/navigation/ComingScreen';

export const DealerSavedScreen = () => <ComingScreen title="Saved vehicles" />;
