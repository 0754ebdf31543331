/*
 * Passes the title “Partner dashboard” to the shared `ComingScreen`, with no data of its own.
 */
import { ComingScreen } from '@/navigation/ComingScreen';

export const LegacyPartnerDashboardScreen = () => <ComingScreen title="Partner dashboard" />;
