import type { ComponentProps } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import type * as phone from './AnimatedView';

type AnimatedStyle = Record<string, unknown>;
type Keyframe = { transform?: Record<string, string | number>[] };

const toCssValue = (kind: string, value: string | number) =>
  typeof value === 'number' && kind.startsWith('translate') ? `${value}px` : value;

const toCssKeyframe = ({ transform, ...step }: Keyframe) => ({
  ...step,
  transform: transform
    ?.flatMap((part) => Object.entries(part))
    .map(([kind, value]) => `${kind}(${toCssValue(kind, value)})`)
    .join(' '),
});

function toWebStyle({ animationName, ...style }: AnimatedStyle): ViewStyle {
  const styleWithUnits = Object.entries(style).map(([name, value]) => [
    name,
    /(Duration|Delay)$/.test(name) ? `${value}ms` : value,
  ]);
  const keyframes = Object.entries({ ...(animationName as Record<string, Keyframe>) });
  const animationKeyframes = Object.fromEntries(keyframes.map(([at, step]) => [at, toCssKeyframe(step)]));
  return { ...Object.fromEntries(styleWithUnits), ...(keyframes.length > 0 && { animationKeyframes }) };
}

const styleCache = new WeakMap<AnimatedStyle, ViewStyle>();

function getWebStyle(style: AnimatedStyle): ViewStyle {
  if (!style?.animationName && !style?.transitionProperty) return style;
  const existing = styleCache.get(style) ?? StyleSheet.create({ rule: toWebStyle(style) }).rule;
  styleCache.set(style, existing);
  return existing;
}

/** Uses the browser's own CSS animations, so that this component doesn't load Reanimated. */
export const AnimatedView = (({ style, ...view }: { style?: unknown }) => (
  <View
    {...view}
    style={[style].flat(Number.POSITIVE_INFINITY).map((part) => getWebStyle(part as AnimatedStyle))}
  />
)) as (props: ComponentProps<typeof phone.AnimatedView>) => React.ReactNode;
