import { AppText } from './AppText';

interface FigureTextProps {
  children: string;
  color?: string;
}

/** Shows "£5,250" and "—" in the style of a figure, and words such as "Sold" in the style of a note. */
export const FigureText = ({ children, color }: FigureTextProps) => (
  <AppText kind={/\d|—/.test(children) ? 'figure' : 'note'} style={color ? { color } : undefined}>
    {children}
  </AppText>
);
