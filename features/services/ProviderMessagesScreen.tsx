import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const ProviderMessagesScreen = () => <ComingScreen title="Messages" />;
