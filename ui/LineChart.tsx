/*
 * Draws a line chart with value labels at the left and point labels below. The ticks from
 * `chartTicks` set the vertical scale, and the measured width of the plot sets the horizontal one,
 * so the chart is complete only after its first layout. Lines, dots and labels share `getX` and
 * `getY`, which keeps them aligned. Screen readers get the whole chart as one image with each
 * point in its description.
 */
import { useId, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import Svg, { Circle, Defs, Line, LinearGradient, Path, Stop } from 'react-native-svg';
import { AppText } from './AppText';
import { chartTicks, getVisibleLabelIndexes } from './chartScale';
import { Colors } from './colors';

interface LineChartProps {
  /** The name for screen readers, such as "Revenue". */
  label: string;
  points: readonly {
    label: string;
    value: number;
    /** For screen readers, if `label` is shortened. */
    name?: string;
  }[];
  /**
   * Used for the tick labels and for the values in the description.
   */
  format?: (value: number) => string;
  height?: number;
  color?: string;
  /** Fills the area between the line and zero. */
  filled?: boolean;
}

/** Keeps the dots of the first and last points inside the chart. */
const EDGE_PADDING = 10;
/**
 * Limits both the text and the space reserved for it. The two must use the same limit, or labels
 * would outgrow their place.
 */
const MAX_FONT_SCALE = 1.3;

export function LineChart({
  label,
  points,
  format = String,
  height = 160,
  color = Colors.accent,
  filled = false,
}: LineChartProps) {
  // Stays 0 until `onLayout` reports the plot's width. The point labels and the filled area wait
  // for that.
  const [width, setWidth] = useState(0);
  const fontScale = Math.min(useWindowDimensions().fontScale, MAX_FONT_SCALE);
  // Separates this chart's gradient from those of other charts on the same page.
  const gradientId = useId();

  const ticks = chartTicks(points.map(({ value }) => value));
  // Takes the ends of the scale from the ticks, not from the points, so the outer grid lines mark
  // the top and bottom.
  const [min = 0, max = 1] = [ticks[0], ticks.at(-1)];
  // Aligns the top and bottom grid lines with the middle of their labels.
  const inset = 8 * fontScale;
  // Larger values get a smaller y, as y grows downwards. With a height of 160, an inset of 8 and
  // ticks from 0 to 100, the value 25 is at 8 + 0.75 × 144 = 116.
  const getY = (value: number) => inset + ((max - value) / (max - min)) * (height - 2 * inset);
  // Five points in a width of 340 are (340 − 20) / 4 = 80 apart, from 10 to 330. A single point
  // has no step and stands in the middle.
  const step = points.length > 1 ? (width - 2 * EDGE_PADDING) / (points.length - 1) : 0;
  const getX = (index: number) => (step ? EDGE_PADDING + index * step : width / 2);
  const positions = points.map(({ value }, index) => ({ x: getX(index), y: getY(value) }));
  // Starts with a move and goes on with lines, such as "M10 116L90 80". The filled area extends
  // the same path down to zero and back.
  const line = positions.map(({ x, y }, index) => `${index ? 'L' : 'M'}${x} ${y}`).join('');

  const maxLabelLength = Math.max(0, ...points.map(({ label: name }) => name.length));
  // Estimates the width from the number of characters: six give (6 × 7 + 8) = 50 at normal text
  // size. In a width of 340, six such labels fit. The outer ones are shifted inwards: centred on
  // 330, the last would start at 305, but is held at 290.
  const labelWidth = (maxLabelLength * 7 + 8) * fontScale;
  const visibleLabelIndexes = getVisibleLabelIndexes(points.length, Math.floor(width / labelWidth));

  // The ticks are reversed for the column at the left, which runs from the highest value down.
  return (
    <View
      accessible
      role="img"
      aria-label={`${label}: ${points.map(({ name, label: short, value }) => `${name ?? short} ${format(value)}`).join(', ')}`}
      style={styles.chart}
    >
      <View style={[styles.ticks, { height }]}>
        {[...ticks].reverse().map((tick) => (
          <AppText key={tick} kind="fact" maxFontSizeMultiplier={MAX_FONT_SCALE} style={styles.tick}>
            {format(tick)}
          </AppText>
        ))}
      </View>
      <View style={styles.plot} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
        <Svg width={width} height={height}>
          <Defs>
            <LinearGradient id={gradientId} x1="0" y1="0" x2="0" y2="1">
              <Stop offset="0" stopColor={color} stopOpacity={0.15} />
              <Stop offset="1" stopColor={color} stopOpacity={0} />
            </LinearGradient>
          </Defs>
          {ticks.map((tick) => (
            <Line
              key={tick}
              x1={0}
              x2={width}
              y1={getY(tick)}
              y2={getY(tick)}
              stroke={tick === 0 ? Colors.borderHi : Colors.border}
              strokeWidth={1}
            />
          ))}
          {filled && step > 0 ? (
            <Path
              d={`${line}L${getX(points.length - 1)} ${getY(0)}L${EDGE_PADDING} ${getY(0)}Z`}
              fill={`url(#${gradientId})`}
            />
          ) : null}
          <Path d={line} fill="none" stroke={color} strokeWidth={2} strokeLinejoin="round" />
          {positions.map(({ x, y }) => (
            <Circle key={x} cx={x} cy={y} r={3} fill={color} />
          ))}
        </Svg>
        <View style={{ height: 16 * fontScale }}>
          {width > 0
            ? visibleLabelIndexes.map((index) => (
                <AppText
                  key={index}
                  kind="fact"
                  numberOfLines={1}
                  maxFontSizeMultiplier={MAX_FONT_SCALE}
                  style={[
                    styles.pointLabel,
                    {
                      width: labelWidth,
                      left: Math.max(0, Math.min(width - labelWidth, getX(index) - labelWidth / 2)),
                    },
                  ]}
                >
                  {points[index]?.label}
                </AppText>
              ))
            : null}
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  chart: { flexDirection: 'row', gap: 8 },
  ticks: { justifyContent: 'space-between' },
  tick: { textAlign: 'right' },
  plot: { flex: 1 },
  pointLabel: { position: 'absolute', textAlign: 'center' },
});
