/*
 * Draws a pressable, numbered circle for the pins whose position is currently visible, as a layer
 * over the model. The pins supply number and style, while the changing positions are looked up by
 * pin id, so the two can be updated separately. Positions are percentages of the layer, which
 * keeps the marks independent of its size in pixels.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Pressable } from '@/ui/Pressable';
import type { DamagePin } from './damagePins';
import type { ZonePosition } from './viewerMessages';

interface DamageMarksProps {
  pins: readonly DamagePin[];
  /**
   * Keyed by `DamagePin.id`. `x` and `y` are percentages from the left and top edges of the layer.
   */
  positions: ReadonlyMap<string, ZonePosition>;
  selectedId?: string | null;
  onPress?: (id: string) => void;
}

/** The numbered marks on a 3D model. Touches between them reach the model. */
export const DamageMarks = ({ pins, positions, selectedId, onPress }: DamageMarksProps) => (
  <View style={styles.layer}>
    {pins.map((pin) => {
      const position = positions.get(pin.id);
      // A pin without an entry is treated like one with `visible: false`: it gets no mark, and so
      // no button either.
      return position?.visible ? (
        <Mark
          key={pin.id}
          pin={pin}
          x={position.x}
          y={position.y}
          isSelected={pin.id === selectedId}
          onPress={() => onPress?.(pin.id)}
        />
      ) : null;
    })}
  </View>
);

interface MarkProps {
  pin: DamagePin;
  x: number;
  y: number;
  isSelected: boolean;
  onPress: () => void;
}

const Mark = ({ pin: { number, approximate }, x, y, isSelected, onPress }: MarkProps) => (
  <Pressable
    role="button"
    aria-label={`Damage ${number}, ${approximate ? 'approximate panel' : 'saved point'}`}
    onPress={onPress}
    style={[styles.target, { left: `${x}%`, top: `${y}%` }]}
  >
    <View style={[styles.mark, approximate && styles.approximate, isSelected && styles.selected]}>
      <AppText allowFontScaling={false} style={styles.number}>
        {number}
      </AppText>
    </View>
  </Pressable>
);

/**
 * The negative margins are half the size of the target, so its centre lies on the position instead
 * of its corner. With x = 25 on a layer 400 wide, the target spans 86 to 114.
 */
const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  target: {
    position: 'absolute',
    width: 28,
    height: 28,
    marginLeft: -14,
    marginTop: -14,
    alignItems: 'center',
    justifyContent: 'center',
  },
  mark: {
    width: 24,
    height: 24,
    borderRadius: 12,
    borderWidth: 2,
    borderColor: '#ffffff',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#dc2626',
  },
  approximate: { borderStyle: 'dashed' },
  selected: { backgroundColor: '#7f1d1d' },
  number: { fontSize: 11, lineHeight: 14, fontWeight: '700', color: '#ffffff' },
});
