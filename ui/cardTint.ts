import { Colors } from './colors';

/**
 * Returns the opaque colour that a transparent tint has on a card. Use it for boxes outside of cards, where the page's
 * blue background would turn a warm tint grey.
 */
export function cardTint(tint: string, card: string = Colors.bgCard): string {
  const [red = 0, green = 0, blue = 0, opacity = 1] = tint.match(/[\d.]+/g)?.map(Number) ?? [];
  const mixed = [red, green, blue].map((part, index) => {
    const background = Number.parseInt(card.slice(1 + 2 * index, 3 + 2 * index), 16);
    return Math.round(background + (part - background) * opacity);
  });
  return `rgb(${mixed.join(', ')})`;
}
