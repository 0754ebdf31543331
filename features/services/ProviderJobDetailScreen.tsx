import { ComingScreen } from '@/navigation/ComingScreen';

export const ProviderJobDetailScreen = () => <ComingScreen title="Job" />;
