/*
 * Renders a support reply as nested text. `supportTextParts` splits the content into parts: those
 * with a `url` become links that hand it to `onOpenLink`, and the others are plain or bold text.
 */
import type { StyleProp, TextStyle } from 'react-native';
import { StyleSheet } from 'react-native';
import { AppText } from '@/ui/AppText';
import { FontFamily } from '@/ui/tokens';
import { supportTextParts } from './messageRules';

interface SupportTextProps {
  content: string;
  style: StyleProp<TextStyle>;
  onOpenLink: (url: string) => void;
}

/**
 * Each part gets `style` again, followed by its own link or bold style, whose font family
 * therefore wins. A part with a `url` is always drawn as a link, whatever its `bold` says.
 */
export const SupportText = ({ content, style, onOpenLink }: SupportTextProps) => (
  <AppText style={style}>
    {supportTextParts(content).map(({ text, url, bold }, index) =>
      url ? (
        <AppText
          // biome-ignore lint/suspicious/noArrayIndexKey: the parts of a reply don't change.
          key={index}
          role="link"
          onPress={() => onOpenLink(url)}
          style={[style, styles.link]}
        >
          {text}
        </AppText>
      ) : (
        // biome-ignore lint/suspicious/noArrayIndexKey: the parts of a reply don't change.
        <AppText key={index} style={[style, bold && styles.bold]}>
          {text}
        </AppText>
      ),
    )}
  </AppText>
);

const styles = StyleSheet.create({
  link: { fontFamily: FontFamily.semiBold, textDecorationLine: 'underline' },
  bold: { fontFamily: FontFamily.bodyBold },
});
