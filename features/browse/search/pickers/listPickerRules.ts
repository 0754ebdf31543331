import { normalizeOption } from '@/core/searchText';

export interface PickerSection {
  /** "A" to "Z", or "#" for options that begin with something else. */
  title: string;
  data: string[];
}

const OTHERS = '#';
const { compare } = new Intl.Collator('en-GB');

function getSectionTitle(option: string): string {
  const first = option.trim().charAt(0).toUpperCase();
  return /[A-Z]/.test(first) ? first : OTHERS;
}

/** Finds the options that contain `input`, ignoring accents and capitals, and groups them by their first letter. */
export function getPickerSections(options: readonly string[], input: string): PickerSection[] {
  const query = normalizeOption(input);
  const sections = new Map<string, string[]>();
  for (const option of options
    .filter((candidate) => normalizeOption(candidate).includes(query))
    .sort(compare)) {
    const title = getSectionTitle(option);
    const section = sections.get(title);
    if (section) section.push(option);
    else sections.set(title, [option]);
  }
  return [...sections]
    .map(([title, data]) => ({ title, data }))
    .sort((a, b) => Number(a.title === OTHERS) - Number(b.title === OTHERS) || compare(a.title, b.title));
}

/** Returns `false` if an option differs from `input` only in accents or capitals. */
export const isNewOption = (options: readonly string[], input: string): boolean =>
  input.trim() !== '' && !options.some((option) => normalizeOption(option) === normalizeOption(input));

export function toggleOption(selected: readonly string[], option: string, multi: boolean): string[] {
  const others = multi ? selected.filter((chosen) => chosen !== option) : [];
  return selected.includes(option) ? others : [...others, option];
}
