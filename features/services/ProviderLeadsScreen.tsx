import { NativePage } from '@/navigation/frames/NativePage';
import { Words } from '@/ui/Words';

/** Old links still lead to the enquiries that providers once answered here. */
export const ProviderLeadsScreen = () => (
  <NativePage title="Managed by Velostra admin">
    <Words>
      Finance and warranty enquiries are managed directly by the Velostra team. The provider inbox is no
      longer available.
    </Words>
  </NativePage>
);

export const ProviderLeadDetailScreen = ProviderLeadsScreen;
