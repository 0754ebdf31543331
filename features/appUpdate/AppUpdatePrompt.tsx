/*
 * Draws the dialog that offers a new version, either an Android package (`apk`) or an over-the-air
 * update (`ota`). The state lives in `useAppUpdate`: the dialog is open while there is an `offer`,
 * and shows a running update while `progress` isn't `null`. The buttons only call the hook's
 * `update` and `postpone`, and the dialog changes when the hook returns new values. During an
 * update the main button is disabled and 'Later' is gone.
 */
import { ActivityIndicator, ScrollView, StyleSheet, Text, View } from 'react-native';
import { otaUpdates } from '@/platform/otaUpdates';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Modal } from '@/ui/Modal';
import { FontFamily, FontSize, Radius } from '@/ui/tokens';
import { canSelfUpdate } from './androidUpdate';
import type { UpdateOffer } from './appUpdates';
import { useAppUpdate } from './useAppUpdate';

/** Offers new versions of the app. Renders nothing in builds that can't update themselves. */
export const AppUpdatePrompt = () => (canSelfUpdate() || otaUpdates ? <UpdateDialog /> : null);

/**
 * A separate component, so that `useAppUpdate` doesn't run in builds that can't update themselves.
 * React forbids conditional hooks, so the condition has to stay outside, in `AppUpdatePrompt`.
 */
function UpdateDialog() {
  const { offer, progress, error, update, postpone } = useAppUpdate();
  // A `progress` of 0 also means a running update, so compare with `null` rather than test for a
  // falsy value.
  const isUpdating = progress !== null;
  return (
    <Modal
      transparent
      visible={offer !== null}
      animationType="fade"
      onRequestClose={postpone}
      aria-label="New version available"
    >
      <ScrollView style={styles.backdrop} contentContainerStyle={styles.centre}>
        {offer ? (
          <Card style={styles.card}>
            <Ionicons name="arrow-down-circle" size={48} color={Colors.accent} />
            <Text role="heading" style={styles.title}>
              New version available
            </Text>
            <Text style={styles.text}>{getOfferText(offer)}</Text>
            {isUpdating ? <Progress kind={offer.kind} progress={progress} /> : null}
            {error ? (
              <Text role="alert" aria-live="assertive" style={styles.error}>
                {error}
              </Text>
            ) : null}
            <Button
              fullWidth
              size="lg"
              label={isUpdating ? 'Updating…' : 'Update now'}
              icon={isUpdating && progress < 1 ? <Spinner /> : undefined}
              iconPosition="left"
              disabled={isUpdating}
              onPress={update}
            />
            {isUpdating ? null : (
              <Button fullWidth variant="ghost" size="sm" label="Later" onPress={postpone} />
            )}
            <Text style={styles.note}>{consequenceTexts[offer.kind]}</Text>
          </Card>
        ) : null}
      </ScrollView>
    </Modal>
  );
}

/**
 * Sits in the main button while `progress` is below 1 and disappears once the download is
 * complete.
 */
const Spinner = () => <ActivityIndicator size="small" color={Colors.onAccent} />;

function getOfferText(offer: UpdateOffer): string {
  // Checking `kind` narrows the union, which gives access to `release`. The text for an OTA update
  // names no build.
  return offer.kind === 'apk'
    ? `Velostra build ${offer.release.versionCode} is available with the latest fixes and features. Would you like to update?`
    : 'Compatible Velostra improvements are available. Would you like to apply them now?';
}

/**
 * Looked up by the kind of the offer, so a new kind needs an entry here too.
 */
const consequenceTexts = {
  apk: 'Android will ask you to confirm Install. Your account and data stay as they are.',
  ota: 'If you choose Update now, Velostra downloads the improvements and restarts the app.',
};

/**
 * Takes `progress` as a fraction from 0 to 1. Bar, spoken label and text share one rounded
 * percentage, so they agree. An OTA update has a fixed text instead, but its bar still moves.
 */
function Progress({ kind, progress }: { kind: UpdateOffer['kind']; progress: number }) {
  const percent = Math.round(progress * 100);
  // Tests the fraction, not the percentage: 0.996 already rounds to 100, but the file isn't
  // complete, so the text is still 'Downloading… 100%'.
  const state = progress === 1 ? 'Opening installer…' : `Downloading… ${percent}%`;
  return (
    <View style={styles.progress}>
      <View
        role="progressbar"
        aria-label={`Downloading ${percent} percent`}
        aria-valuemin={0}
        aria-valuemax={100}
        aria-valuenow={percent}
        style={styles.track}
      >
        <View style={[styles.bar, { width: `${percent}%` }]} />
      </View>
      <Text style={styles.note}>{kind === 'ota' ? 'Preparing the compatible update…' : state}</Text>
    </View>
  );
}

/**
 * `centre` grows to at least the height of the screen, so a short card is centred and a tall one
 * can scroll. `track` hides its overflow, which keeps the bar within the rounded ends.
 */
const styles = StyleSheet.create({
  backdrop: { flex: 1, backgroundColor: Colors.blackAlpha75 },
  centre: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: 24 },
  card: { width: '100%', maxWidth: 400, alignItems: 'center', gap: 16, padding: 24 },
  title: {
    textAlign: 'center',
    fontFamily: FontFamily.bold,
    fontSize: FontSize.xl,
    color: Colors.textPrimary,
  },
  text: {
    textAlign: 'center',
    fontFamily: FontFamily.regular,
    fontSize: FontSize.base,
    lineHeight: 22,
    color: Colors.textSecondary,
  },
  note: {
    textAlign: 'center',
    fontFamily: FontFamily.regular,
    fontSize: FontSize.sm,
    lineHeight: 19,
    color: Colors.textMuted,
  },
  error: {
    textAlign: 'center',
    fontFamily: FontFamily.medium,
    fontSize: FontSize.sm,
    lineHeight: 19,
    color: Colors.errorLight,
  },
  progress: { width: '100%', gap: 8 },
  track: { height: 8, borderRadius: Radius.pill, overflow: 'hidden', backgroundColor: Colors.whiteAlpha12 },
  bar: { height: '100%', borderRadius: Radius.pill, backgroundColor: Colors.accent },
});
