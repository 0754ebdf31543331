import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const ProviderJobDetailScreen = () => <ComingScreen title="Job" />;
