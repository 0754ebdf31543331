import { ComingScreen } from '@/navigation/ComingScreen';

export const ContactScreen = () => <ComingScreen title="Contact us" />;
