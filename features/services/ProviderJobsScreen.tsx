import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const ProviderJobsScreen = () => <ComingScreen title="Jobs" />;
