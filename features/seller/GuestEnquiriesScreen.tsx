/*
 * Renders `ComingScreen` titled Enquiries, without loading any data.
 */
import { ComingScreen } from '@/navigation/ComingScreen';

export const GuestEnquiriesScreen = () => <ComingScreen title="Enquiries" />;
