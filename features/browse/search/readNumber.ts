import { parseAmount } from '@/core/formats';

/**
 * Reads a number as users, links and the assistant write it, for example 15000, "£15,000" or "10k". Returns `null` if
 * the text is invalid or ambiguous.
 */
export function readNumber(value: unknown): number | null {
  const text = `${value ?? ''}`.trim();
  const thousands = /^(.*\d)\s*k$/i.exec(text)?.[1];
  const figure = parseAmount(thousands ?? text);
  return figure !== null && thousands ? Math.round(figure * 1000) : figure;
}
