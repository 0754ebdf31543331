import { AppText } from './AppText';

interface FigureTextProps {
  children: string;
  color?: string;
}

/** A word in place of a figure, such as "Sold", is set in the style of a note. */
export const FigureText = ({ children, color }: FigureTextProps) => (
  <AppText kind={/\d|—/.test(children) ? 'figure' : 'note'} style={color ? { color } : undefined}>
    {children}
  </AppText>
);
