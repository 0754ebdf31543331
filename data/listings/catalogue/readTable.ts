type NamedLists = Readonly<Record<string, readonly string[]>>;

/** Parses lines of the form "Name: entry, entry". */
export const readTable = (table: string): NamedLists =>
  Object.fromEntries(
    table
      .trim()
      .split('\n')
      .map((line) => {
        const [name = '', entries = ''] = line.split(': ');
        return [name, entries.split(', ')];
      }),
  );
