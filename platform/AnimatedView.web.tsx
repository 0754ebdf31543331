import type { ComponentProps } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import type * as phone from './AnimatedView';

type Rule = Record<string, unknown>;
type Step = { transform?: Record<string, string | number>[] };

const length = (kind: string, value: string | number) =>
  typeof value === 'number' && kind.startsWith('translate') ? `${value}px` : value;

const cssStep = ({ transform, ...step }: Step) => ({
  ...step,
  transform: transform
    ?.flatMap((part) => Object.entries(part))
    .map(([kind, value]) => `${kind}(${length(kind, value)})`)
    .join(' '),
});

function cssRule({ animationName, ...rule }: Rule): ViewStyle {
  const timed = Object.entries(rule).map(([name, value]) => [
    name,
    /(Duration|Delay)$/.test(name) ? `${value}ms` : value,
  ]);
  const steps = Object.entries({ ...(animationName as Record<string, Step>) });
  const animationKeyframes = Object.fromEntries(steps.map(([at, step]) => [at, cssStep(step)]));
  return { ...Object.fromEntries(timed), ...(steps.length > 0 && { animationKeyframes }) };
}

const made = new WeakMap<Rule, ViewStyle>();

/** Rules are constants, and written into the page once. */
function translate(style: Rule): ViewStyle {
  if (!style?.animationName && !style?.transitionProperty) return style;
  const existing = made.get(style) ?? StyleSheet.create({ rule: cssRule(style) }).rule;
  made.set(style, existing);
  return existing;
}

/** A browser moves things by rule itself, and spares the start the library for it. */
export const AnimatedView = (({ style, ...view }: { style?: unknown }) => (
  <View {...view} style={[style].flat(Number.POSITIVE_INFINITY).map((part) => translate(part as Rule))} />
)) as (props: ComponentProps<typeof phone.AnimatedView>) => React.ReactNode;
