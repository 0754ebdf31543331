interface Paragraph {
  text: string;
  /** 1 for the document's title, 3 for the smallest heading, 0 for body text. */
  level: number;
}

/** The paragraphs of an agreement: blank lines part them, up to three "#" make a heading. */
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
