/*
 * Checks the hero's sizes on both sides of the layout switch and at the upper limits.
 */
import { getHeroLayout } from './heroLayout';

test.each([
  [320, { isWide: false, stage: 320, title: 40, subtitle: 19 }],
  [400, { isWide: false, stage: 400, sceneHeight: 342.41, title: 47.2, subtitle: 22.4, lead: null }],
  [767, { isWide: false, stage: 620, title: 72, subtitle: 32 }],
  [768, { isWide: true, stage: 768, title: 49.92 }],
  [1024, { isWide: true, stage: 1024, title: 66.56, subtitle: 27.648, lead: 19.456 }],
  [2000, { isWide: true, stage: 1500, title: 96, subtitle: 39, lead: 27 }],
])('sizes for a window of %i points', (width, expected) => {
  // The cast allows lookups by name, as a row lists only the sizes it checks.
  const layout = getHeroLayout(width) as Record<string, unknown>;
  for (const [name, value] of Object.entries(expected)) {
    // Allows for rounding: 400 × 327 / 382 is 342.408, not exactly 342.41.
    if (typeof value === 'number') expect(layout[name]).toBeCloseTo(value, 2);
    else expect(layout[name]).toBe(value);
  }
});
