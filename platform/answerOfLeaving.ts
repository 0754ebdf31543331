import type { Choice } from './choose';

/** What a person who leaves a question without an answer has said. */
export const answerOfLeaving = <T>({ left, options }: Choice<T>): T | undefined =>
  left ?? options.find(({ style }) => style === 'cancel')?.value;
