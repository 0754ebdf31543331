import { ComingScreen } from '@/navigation/ComingScreen';

export const ServicesScreen = () => <ComingScreen title="Services" />;
