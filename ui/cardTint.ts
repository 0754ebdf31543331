import { Colors } from './colors';

/**
 * Returns the opaque colour that a transparent tint has on a card, or on another background passed as `card`. On the
 * page's blue background, a transparent warm tint would look grey.
 */
export function cardTint(tint: string, card: string = Colors.bgCard): string {
  const [red = 0, green = 0, blue = 0, opacity = 1] = tint.match(/[\d.]+/g)?.map(Number) ?? [];
  const mixed = [red, green, blue].map((part, index) => {
    const background = Number.parseInt(card.slice(1 + 2 * index, 3 + 2 * index), 16);
    return Math.round(background + (part - background) * opacity);
  });
  return `rgb(${mixed.join(', ')})`;
}
