import { ComingScreen } from '@/navigation/ComingScreen';

export const ProviderMessagesScreen = () => <ComingScreen title="Messages" />;
