import { Words } from './Words';

interface FigureProps {
  /** The figure, or a word in its place. */
  children: string;
  color?: string;
}

/** A figure among others. A word in its place is set as a note: "Sold", say. */
export const Figure = ({ children, color }: FigureProps) => (
  <Words kind={/\d|—/.test(children) ? 'figure' : 'note'} style={color ? { color } : undefined}>
    {children}
  </Words>
);
