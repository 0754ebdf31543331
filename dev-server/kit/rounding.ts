/**
 * Rounds amounts to pence, tenths or steps of fifty.
 */
export const roundToPence = (pounds: number): number => Math.round(pounds * 100) / 100;
export const roundToTenth = (figure: number): number => Math.round(figure * 10) / 10;

/**
 * Halves go up: 125 becomes 150.
 */
export const roundToFifty = (pounds: number): number => Math.round(pounds / 50) * 50;
