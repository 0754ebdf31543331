interface DismissOptions<T> {
  dismissValue?: T;
  options: readonly { value: T; style?: string }[];
}

/** What a person who leaves a question without an answer has said. */
export const getDismissValue = <T>({ dismissValue, options }: DismissOptions<T>): T | undefined =>
  dismissValue ?? options.find(({ style }) => style === 'cancel')?.value;
