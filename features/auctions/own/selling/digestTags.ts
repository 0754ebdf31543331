export const MAX_TAGS = 10;
export const MAX_TAG_LENGTH = 30;

/** Ignores a tag that is empty, a duplicate or beyond `MAX_TAGS`. */
export function addTag(tags: readonly string[], input: string): string[] {
  const tag = input.trim().slice(0, MAX_TAG_LENGTH);
  return !tag || tags.includes(tag) || tags.length >= MAX_TAGS ? [...tags] : [...tags, tag];
}
