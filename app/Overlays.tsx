/*
 * Renders the overlays as siblings, each in its own boundary, so that one crash leaves the others
 * in place.
 */
import { LocationPromptSheet } from '@/features/account/prompts/LocationPromptSheet';
import { ProfileCompletionPromptSheet } from '@/features/account/prompts/ProfileCompletionPromptSheet';
import { AppUpdatePrompt } from '@/features/appUpdate/AppUpdatePrompt';
import { GlobalAIChatBot } from '@/features/assistant/GlobalAIChatBot';
import { GlobalDrawer } from '@/navigation/menus/GlobalDrawer';
import { NativeGuidedTour } from '@/navigation/tour/NativeGuidedTour';
import { OverlayErrorBoundary } from './OverlayErrorBoundary';

/**
 * A key here is both the React key and the name in error reports. Later entries are drawn above
 * earlier ones, unless their styles say otherwise.
 */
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
    <OverlayErrorBoundary key={name} name={name}>
      <Overlay />
    </OverlayErrorBoundary>
  ));
