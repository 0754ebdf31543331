interface DismissOptions<T> {
  left?: T;
  options: readonly { value: T; style?: string }[];
}

/** What a person who leaves a question without an answer has said. */
export const getDismissValue = <T>({ left, options }: DismissOptions<T>): T | undefined =>
  left ?? options.find(({ style }) => style === 'cancel')?.value;
