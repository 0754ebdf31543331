import { NativePage } from '@/navigation/layouts/NativePage';
import { AppText } from '@/ui/AppText';

/** Notifications can still open this screen, where providers used to reply to enquiries. */
export const ProviderLeadsScreen = () => (
  <NativePage title="Managed by Velostra admin">
    <AppText>
      Finance and warranty enquiries are managed directly by the Velostra team. The provider inbox is no
      longer available.
    </AppText>
  </NativePage>
);

export const ProviderLeadDetailScreen = ProviderLeadsScreen;
