import { useState } from 'react';
import { ActivityIndicator, StyleSheet } from 'react-native';
import { getErrorMessage } from '@/core/requests/errorMessages';
import {
  type AndroidUpdate,
  canSelfUpdate,
  checkForUpdateStatus,
  currentVersionCode,
  downloadAndInstall,
  type UpdateCheckResult,
} from '@/features/appUpdate/androidUpdate';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';

/** Checks for a new package when the user asks. */
export const AndroidUpdateSettings = () => (canSelfUpdate() ? <UpdateCard /> : null);

function resultText(result: UpdateCheckResult): string {
  switch (result.status) {
    case 'available':
      return `Build ${result.update.versionCode} is available.`;
    case 'up-to-date':
      return `You're up to date (build ${result.versionCode}).`;
    case 'unsupported':
      return 'Update checks are not available for this installation.';
    case 'error':
      return result.message;
  }
}

function UpdateCard() {
  const [isChecking, setChecking] = useState(false);
  const [availableUpdate, setAvailableUpdate] = useState<AndroidUpdate | null>(null);
  const [progress, setProgress] = useState<number | null>(null);
  const [feedback, setFeedback] = useState<string | null>(null);
  const isInstalling = progress !== null;

  async function check() {
    setChecking(true);
    setFeedback(null);
    const result = await checkForUpdateStatus();
    setAvailableUpdate(result.status === 'available' ? result.update : null);
    setFeedback(resultText(result));
    setChecking(false);
  }

  async function install(update: AndroidUpdate) {
    setFeedback(null);
    setProgress(0);
    try {
      await downloadAndInstall(update, setProgress);
      setFeedback('Android installer opened. Confirm Install to finish updating.');
    } catch (error) {
      setFeedback(getErrorMessage(error, 'Could not download the update. Please try again.'));
    }
    setProgress(null);
  }

  return (
    <Card padded role="group" aria-label="Android app version and updates" style={styles.card}>
      <AppText kind="caption" role="heading" aria-level={2}>
        APP UPDATES
      </AppText>
      <AppText>Installed Velostra build {currentVersionCode()}. Check for a newer signed release.</AppText>
      <Button
        fullWidth
        variant="outline"
        label={isChecking ? 'Checking…' : 'Check for updates'}
        accessibilityLabel="Check for updates"
        icon={isChecking ? <ActivityIndicator size="small" color={Colors.textPrimary} /> : undefined}
        iconPosition="left"
        disabled={isChecking || isInstalling}
        onPress={check}
      />
      {availableUpdate && !isChecking ? (
        <Button
          fullWidth
          label={isInstalling ? 'Downloading…' : `Update to ${availableUpdate.versionCode}`}
          accessibilityLabel="Download and install update"
          disabled={isInstalling}
          onPress={() => install(availableUpdate)}
        />
      ) : null}
      {isInstalling ? (
        <AppText kind="note" aria-live="polite" style={styles.feedback}>
          Downloading signed APK… {Math.round(progress * 100)}%
        </AppText>
      ) : null}
      {feedback ? (
        <AppText kind="note" aria-live="polite" style={styles.feedback}>
          {feedback}
        </AppText>
      ) : null}
      <AppText kind="note">
        Android will ask you to confirm installation. Your existing app and account are retained.
      </AppText>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  feedback: { color: Colors.textPrimary },
});
