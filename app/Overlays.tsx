import { AppUpdatePrompt } from '@/core/appUpdate/AppUpdatePrompt';
import { LocationPromptSheet } from '@/features/account/prompts/LocationPromptSheet';
import { ProfileCompletionPromptSheet } from '@/features/account/prompts/ProfileCompletionPromptSheet';
import { GlobalDrawer } from '@/navigation/menus/GlobalDrawer';
import { OfflineBanner } from '@/navigation/OfflineBanner';
import { NativeGuidedTour } from '@/navigation/tour/NativeGuidedTour';

/** What floats above every screen, the uppermost last. */
export function Overlays() {
  return (
    <>
      <AppUpdatePrompt />
      <NativeGuidedTour />
      <GlobalDrawer />
      <LocationPromptSheet />
      <ProfileCompletionPromptSheet />
      <OfflineBanner />
    </>
  );
}
