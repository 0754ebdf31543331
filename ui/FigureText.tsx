import { AppText } from './AppText';

interface FigureTextProps {
  /** The figure, or a word in its place. */
  children: string;
  color?: string;
}

/** A figure among others. A word in its place is set as a note: "Sold", say. */
export const FigureText = ({ children, color }: FigureTextProps) => (
  <AppText kind={/\d|—/.test(children) ? 'figure' : 'note'} style={color ? { color } : undefined}>
    {children}
  </AppText>
);
