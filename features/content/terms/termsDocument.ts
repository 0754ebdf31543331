/**
 * Describes terms as numbered, titled sections. Each section holds blocks in order, and a block's
 * `type` decides which other fields it has.
 */
export type CalloutTone = 'danger' | 'warn' | 'info';

export type TermsBlock =
  | { type: 'p'; text: string }
  | { type: 'ul' | 'steps'; items: string[] }
  | { type: 'dl'; items: { term: string; def: string }[] }
  /** Who pays whom, a payment a line. */
  | { type: 'money'; title: string; lines: string[] }
  | { type: 'callout'; tone: CalloutTone; text: string };

export interface TermsSection {
  num: number;
  title: string;
  blocks: TermsBlock[];
}
