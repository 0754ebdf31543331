/*
 * Renders the shared `ComingScreen` titled "Lead", with no logic of its own.
 */
import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const ProviderLeadDetailScreen = () => <ComingScreen title="Lead" />;
