/*
 * Parses a document into blocks and renders each with a native component. `Column` and `Block`
 * call each other for nested columns, and `Runs` calls itself for nested inline text such as a
 * link within bold words. One `openLink` function is created at the top and handed down to
 * everything that can be pressed.
 */
import { StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { BulletItem } from '@/features/content/pages/parts/BulletItem';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { Photo } from '@/ui/Photo';
import { pageStyles } from '@/ui/pageStyles';
import { RowsCard } from '@/ui/RowsCard';
import { FontFamily } from '@/ui/tokens';
import { useOpenContentLink } from './contentLinks';
import { type ContentBlock, parseContent, type TextRun } from './parseContent';

type OpenLink = (href: string) => void;

interface NativeRichContentProps {
  html: string;
  /** Whether `html` contains Markdown. */
  markdown?: boolean;
}

/** Renders an HTML or Markdown document with native components. */
export function NativeRichContent({ html, markdown = false }: NativeRichContentProps) {
  // This hook reads the current navigation and route, so the component has to be rendered inside a
  // screen.
  const openLink = useOpenContentLink();
  const blocks = parseContent(html, markdown);
  return <Column blocks={blocks} openLink={openLink} style={styles.document} />;
}

interface ColumnProps {
  blocks: ContentBlock[];
  openLink: OpenLink;
  /**
   * Replaces the default column style rather than adding to it, so a style passed here must bring
   * its own gap.
   */
  style?: ViewStyle;
}

const Column = ({ blocks, openLink, style = styles.column }: ColumnProps) => (
  <View style={style}>
    {blocks.map((block, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: the parts of a document don't change.
      <Block key={index} block={block} openLink={openLink} />
    ))}
  </View>
);

/**
 * Picks the component for a block by its `kind`, which also narrows the type, so each case can
 * read only the fields of its own kind.
 */
function Block({ block, openLink }: { block: ContentBlock; openLink: OpenLink }) {
  switch (block.kind) {
    case 'column':
      return <Column blocks={block.blocks} openLink={openLink} />;
    case 'heading':
      // `aria-level` passes the level on to assistive technology. Visually there are just two
      // sizes: level 1 overrides the 21/28 of `heading` with the 25/32 of `title`, and all other
      // levels look alike.
      return (
        <Text
          role="heading"
          aria-level={block.level}
          style={[pageStyles.label, styles.heading, block.level === 1 && styles.title]}
        >
          {block.text}
        </Text>
      );
    case 'eyebrow':
      return (
        <AppText kind="caption" style={styles.eyebrow}>
          {block.text}
        </AppText>
      );
    case 'link':
      return (
        <Button
          size="sm"
          variant="ghost"
          label={block.label}
          onPress={() => openLink(block.href)}
          style={styles.link}
          textStyle={styles.linkLabel}
        />
      );
    case 'picture':
      // `contain` fits the whole picture into the fixed height of 220, so a wide or tall one is
      // never cropped but may leave empty space, which the transparent background hides.
      return (
        <Photo
          uri={block.url}
          label={block.label}
          fit="contain"
          icon="image-outline"
          style={styles.picture}
        />
      );
    case 'table':
      return <Table rows={block.rows} openLink={openLink} />;
    case 'text':
      return <Paragraph block={block} openLink={openLink} />;
  }
}

/**
 * Renders a block of running text, with a bullet if it is a list item. The bullet gets the same
 * body style as the text, which keeps both on one line height.
 */
function Paragraph({
  block,
  openLink,
}: {
  block: Extract<ContentBlock, { kind: 'text' }>;
  openLink: OpenLink;
}) {
  const { runs, isItem, isLoose } = block;
  const text = (
    <Text selectable={!isLoose} style={pageStyles.body}>
      <Runs runs={runs} openLink={openLink} />
    </Text>
  );
  // Loose text is returned bare, without the paragraph's margins or a bullet, even if `isItem` is
  // set. It can't be selected either.
  if (isLoose) return text;
  return (
    <View style={styles.paragraph}>
      {isItem ? <BulletItem textStyle={pageStyles.body}>{text}</BulletItem> : text}
    </View>
  );
}

/**
 * Renders inline text recursively. A run is either a plain string or a styled group of further
 * runs. Nested `Text` inherits its parent's style, so a link inside a bold run is bold, coloured
 * and underlined.
 */
const Runs = ({ runs, openLink }: { runs: TextRun[]; openLink: OpenLink }) =>
  runs.map((run, index) => {
    if (typeof run === 'string') return run;
    const { href, isBold } = run;
    // The checks compare with `undefined`, so a link with an empty `href` still looks and acts
    // like a link, although `contentLinkTarget` gives it no destination. Text without a link gets
    // neither the role nor the handler.
    return (
      <Text
        // biome-ignore lint/suspicious/noArrayIndexKey: the parts of a document don't change.
        key={index}
        {...(href !== undefined && { role: 'link', onPress: () => openLink(href) })}
        style={[isBold && styles.bold, href !== undefined && styles.inlineLink]}
      >
        <Runs runs={run.runs} openLink={openLink} />
      </Text>
    );
  });

type Rows = Extract<ContentBlock, { kind: 'table' }>['rows'];

/**
 * Lays a table out for a narrow screen: the cells of a row are stacked, not set side by side, and
 * each has its column heading above it unless that is empty. The first cell is emphasised, as it
 * names the row.
 */
const Table = ({ rows, openLink }: { rows: Rows; openLink: OpenLink }) => (
  <RowsCard>
    {rows.map((cells, row) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: the parts of a document don't change.
      <View key={row} style={styles.row}>
        {cells.map(({ heading, runs }, column) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the parts of a document don't change.
          <View key={column}>
            {heading ? <AppText kind="fact">{heading}</AppText> : null}
            <Text selectable style={[pageStyles.body, column === 0 && styles.rowName]}>
              <Runs runs={runs} openLink={openLink} />
            </Text>
          </View>
        ))}
      </View>
    ))}
  </RowsCard>
);

/**
 * Margins add to the gap of the column instead of collapsing into it. Two paragraphs of a document
 * are 5 + 12 + 5 = 22 apart, but loose texts in a nested column only 8.
 */
const styles = StyleSheet.create({
  // Longer lines are hard to read.
  document: { gap: 12, maxWidth: 680 },
  column: { gap: 8 },
  heading: { marginTop: 12, fontSize: 21, lineHeight: 28 },
  title: { fontSize: 25, lineHeight: 32 },
  paragraph: { marginVertical: 5 },
  bold: { fontFamily: FontFamily.bodyBold },
  inlineLink: { color: Colors.errorLight, textDecorationLine: 'underline' },
  // Aligns the label with the left edge of the text above.
  link: { alignSelf: 'flex-start', marginVertical: -6, paddingHorizontal: 0 },
  linkLabel: { color: Colors.errorLight, textAlign: 'left' },
  eyebrow: { color: Colors.errorLight },
  picture: { width: '100%', height: 220, backgroundColor: 'transparent' },
  row: { gap: 8, paddingVertical: 14 },
  rowName: { color: Colors.textPrimary, fontFamily: FontFamily.semiBold },
});
