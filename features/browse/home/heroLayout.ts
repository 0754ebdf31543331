const clamp = (min: number, size: number, max: number) => Math.min(max, Math.max(min, size));

/** Returns sizes in points. From a window width of 768 points, the text is beside the vehicle instead of above it. */
export function getHeroLayout(width: number) {
  if (width >= 768) {
    const stage = Math.min(width, 1500);
    return {
      isWide: true,
      stage,
      sceneHeight: (stage * 507) / 1103,
      title: clamp(48, width * 0.065, 96),
      subtitle: clamp(20, width * 0.027, 39),
      lead: Math.min(27, width * 0.019),
    };
  }
  const stage = Math.min(width, 620);
  return {
    isWide: false,
    stage,
    sceneHeight: (stage * 327) / 382,
    title: clamp(40, width * 0.118, 72),
    subtitle: clamp(19, width * 0.056, 32),
    lead: null,
  };
}
