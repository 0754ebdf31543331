/*
 * Shows the privacy policy, an HTML string bundled with the app, as rich content under a native
 * page title, so nothing has to be loaded.
 */
import { NativePage } from '@/navigation/layouts/NativePage';
import { nativeDocuments } from './documents/nativeDocuments';
import { NativeRichContent } from './richContent/NativeRichContent';

export const PrivacyPolicyScreen = () => (
  <NativePage title="Privacy Policy">
    <NativeRichContent html={nativeDocuments.privacy} />
  </NativePage>
);
