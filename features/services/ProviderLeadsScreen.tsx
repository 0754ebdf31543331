import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const ProviderLeadsScreen = () => <ComingScreen title="Leads" />;
