/*
 * Shows the page with the 3D model in a `WebFrame` and lays a spinner, the damage marks or an
 * error message over it. The body type selects the model, and the model is the key of the inner
 * component, so another model starts with a fresh page and state. `useVehicle3DModel` gets the
 * frame's events and the touches, talks to the page through the ref, and returns the `progress`
 * that decides what lies on top. The marks are React views placed at positions from the page, not
 * part of the model.
 */
import { useRef } from 'react';
import { ActivityIndicator, Platform, StyleSheet, View } from 'react-native';
import type { SurfacePoint } from '@/data/listings/damageApi';
import { WebFrame, type WebFrameHandle } from '@/platform/WebFrame';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Radius } from '@/ui/tokens';
import { DamageMarks } from './DamageMarks';
import { type DamageModelKey, type DamagePin, damageReferenceModel } from './damagePins';
import { useVehicle3DModel } from './useVehicle3DModel';

interface ThreeDVehicleViewerProps {
  pins: readonly DamagePin[];
  selectedDamageId?: string | null;
  /** Called when the user taps the model. Without this callback, the model isn't editable. */
  onSurfaceTap?: (point: SurfacePoint) => void;
  onDamagePinPress?: (id: string) => void;
  /**
   * 280 by default. On the web, the stage is also limited to 45% of the viewport's height.
   */
  height?: number;
  /** Accepts codes and labels, such as "HATCHBACK" and "Station Wagon". */
  bodyTypeLabel?: string | null;
}

/**
 * Trimming has to come first, because `damageReferenceModel` turns spaces into underscores: "
 * Estate " would become "_ESTATE_", match nothing and get the sedan.
 */
const selectDamageModel = (bodyType: string | null | undefined): DamageModelKey =>
  damageReferenceModel(bodyType?.trim());

/** A generic 3D model, which users can rotate, with numbered damage marks. */
export function ThreeDVehicleViewer(props: ThreeDVehicleViewerProps) {
  // Compares models, not body types: a change from "SUV" to "Crossover" keeps the page, while one
  // to "Hatchback" mounts the inner component again.
  const model = selectDamageModel(props.bodyTypeLabel);
  return <ThreeDVehicleViewerInstance key={model} model={model} {...props} />;
}

/**
 * Separate from the outer component because a key resets only the component that carries it, and
 * the page, progress and positions all belong to one model.
 */
function ThreeDVehicleViewerInstance({
  model,
  pins,
  selectedDamageId,
  onSurfaceTap,
  onDamagePinPress,
  height = 280,
}: ThreeDVehicleViewerProps & { model: DamageModelKey }) {
  // Null until a `WebFrame` is mounted, which needs the HTML first.
  const frame = useRef<WebFrameHandle>(null);
  // Takes the pins because their points are sent to the page, which answers with screen positions
  // for the same ids.
  const viewer = useVehicle3DModel(frame, model, pins, onSurfaceTap);
  // `html` decides whether there is a page, and `progress` what covers it. They are checked
  // separately, so the page can stay mounted under an error message and a late "modelReady" can
  // still remove that message.
  const { html, progress } = viewer;
  return (
    <View style={styles.viewer}>
      <View style={styles.notice}>
        <Ionicons name="information-circle" size={16} color={Colors.warning} />
        <AppText kind="fact" style={styles.noticeText}>
          {`Generic ${model === 'suv' ? 'SUV' : model} reference model. Actual vehicle panels may differ.`}
        </AppText>
      </View>
      <View
        style={[styles.stage, { height }, webMaxHeight]}
        onTouchStart={() => viewer.handleTouch(true)}
        onTouchEnd={() => viewer.handleTouch(false)}
        onTouchCancel={() => viewer.handleTouch(false)}
      >
        {html ? (
          <WebFrame
            key={viewer.pageKey}
            ref={frame}
            source={{ html }}
            title="3D model of the vehicle"
            onLoading={viewer.handleLoading}
            onMessage={viewer.handleMessage}
            onFailure={viewer.handleFailure}
            style={styles.page}
          />
        ) : null}
        {progress === 'loading' ? (
          <View style={styles.waiting}>
            <ActivityIndicator color={Colors.accent} aria-label="Loading the 3D model" />
          </View>
        ) : null}
        {progress === 'ready' ? (
          <DamageMarks
            pins={pins}
            positions={viewer.positions}
            selectedId={selectedDamageId}
            onPress={onDamagePinPress}
          />
        ) : null}
        {progress === 'failed' || progress === 'unavailable' ? (
          <View style={styles.failure}>
            <AppText role="alert" style={styles.failureText}>
              {progress === 'failed' ? "Couldn't load the 3D model." : 'Could not initialise 3D viewer'}
            </AppText>
            <Button
              label="Retry"
              variant="dark"
              size="sm"
              icon={<Ionicons name="refresh" size={16} color={Colors.onAccent} />}
              iconPosition="left"
              onPress={viewer.retry}
            />
          </View>
        ) : null}
      </View>
      <AppText kind="fact" style={styles.instruction}>
        {onSurfaceTap
          ? 'Drag to rotate. Tap the vehicle to mark damage.'
          : 'Drag to rotate. Tap a numbered mark for details.'}
      </AppText>
      {pins.some(({ approximate }) => approximate) ? (
        <AppText kind="fact" style={styles.instruction}>
          Dashed marks indicate approximate panels, not exact damage locations.
        </AppText>
      ) : null}
    </View>
  );
}

// A finger on the model rotates it, so leave room to scroll the page.
const webMaxHeight = Platform.OS === 'web' && ({ maxHeight: '45vh' } as object);

// Similar to the background of `viewer.html`, which is dark in both themes.
const PAGE_BACKGROUND = '#1c2638';

/**
 * `waiting` lets touches through to the page, whereas `failure` takes them and hides the page
 * behind an opaque background. The stage clips its content, so a mark near the edge may be cut
 * off.
 */
const styles = StyleSheet.create({
  viewer: { gap: 8 },
  notice: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  noticeText: { flex: 1 },
  stage: { width: '100%', borderRadius: Radius.inline, overflow: 'hidden', backgroundColor: PAGE_BACKGROUND },
  page: { flex: 1, backgroundColor: PAGE_BACKGROUND },
  waiting: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  failure: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    padding: 16,
    backgroundColor: PAGE_BACKGROUND,
  },
  failureText: { textAlign: 'center', color: Colors.onAccent },
  instruction: { textAlign: 'center' },
});
