export const MOST_TAGS = 10;
export const TAG_LENGTH = 30;

/** The tags with what was typed, unless it's blank, there already, or one too many. */
export function addTag(tags: readonly string[], typed: string): string[] {
  const tag = typed.trim().slice(0, TAG_LENGTH);
  return !tag || tags.includes(tag) || tags.length >= MOST_TAGS ? [...tags] : [...tags, tag];
}
