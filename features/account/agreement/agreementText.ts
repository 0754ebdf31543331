interface Paragraph {
  text: string;
  /** 1 for the title, 2 and 3 for smaller headings, 0 for body text. */
  level: number;
}

/** Blank lines separate paragraphs. One to three "#" mark a heading. */
export function parseAgreementText(text: string): Paragraph[] {
  return text
    .split(/\n\s*\n/)
    .map((part) => part.trim())
    .filter((part) => part !== '')
    .map((part) => {
      const marks = /^(#{1,3}) /.exec(part)?.[1]?.length ?? 0;
      return { text: marks ? part.slice(marks + 1) : part, level: marks };
    });
}
