import { AppUpdatePrompt } from '@/core/appUpdate/AppUpdatePrompt';
import { LocationPromptSheet } from '@/features/account/prompts/LocationPromptSheet';
import { ProfileCompletionPromptSheet } from '@/features/account/prompts/ProfileCompletionPromptSheet';
import { GlobalAIChatBot } from '@/features/assistant/GlobalAIChatBot';
import { GlobalDrawer } from '@/navigation/menus/GlobalDrawer';
import { NativeGuidedTour } from '@/navigation/tour/NativeGuidedTour';
import { OverlayFrame } from './OverlayFrame';

/** What floats above every screen, the uppermost last. */
const overlays = {
  GlobalAIChatBot,
  AppUpdatePrompt,
  NativeGuidedTour,
  GlobalDrawer,
  LocationPromptSheet,
  ProfileCompletionPromptSheet,
};

export const Overlays = () =>
  Object.entries(overlays).map(([name, Overlay]) => (
    <OverlayFrame key={name} name={name}>
      <Overlay />
    </OverlayFrame>
  ));
