import type { StyleProp, TextStyle } from 'react-native';
import { StyleSheet } from 'react-native';
import { FontFamily } from '@/ui/tokens';
import { Words } from '@/ui/Words';
import { supportTextParts } from './messageRules';

interface SupportTextProps {
  content: string;
  style: StyleProp<TextStyle>;
  onOpenLink: (url: string) => void;
}

/** An automated reply with its links and bold words. */
export const SupportText = ({ content, style, onOpenLink }: SupportTextProps) => (
  <Words style={style}>
    {supportTextParts(content).map(({ text, url, bold }, place) =>
      url ? (
        <Words
          // biome-ignore lint/suspicious/noArrayIndexKey: the parts of a reply don't change.
          key={place}
          role="link"
          onPress={() => onOpenLink(url)}
          style={[style, styles.link]}
        >
          {text}
        </Words>
      ) : (
        // biome-ignore lint/suspicious/noArrayIndexKey: the parts of a reply don't change.
        <Words key={place} style={[style, bold && styles.bold]}>
          {text}
        </Words>
      ),
    )}
  </Words>
);

const styles = StyleSheet.create({
  link: { fontFamily: FontFamily.semiBold, textDecorationLine: 'underline' },
  bold: { fontFamily: FontFamily.bodyBold },
});
