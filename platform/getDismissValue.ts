interface DismissOptions<T> {
  dismissValue?: T;
  options: readonly { value: T; style?: string }[];
}

/** Returns the result of a dialog that was closed without choosing an option. */
export const getDismissValue = <T>({ dismissValue, options }: DismissOptions<T>): T | undefined =>
  dismissValue ?? options.find(({ style }) => style === 'cancel')?.value;
