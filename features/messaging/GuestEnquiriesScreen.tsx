import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const GuestEnquiriesScreen = () => <ComingScreen title="Enquiries" />;
