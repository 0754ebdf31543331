import type { ComponentProps } from 'react';
import { TextLink } from './TextLink';

/** A text link with an arrow: "Browse cars →". */
export const LinkButton = ({
  label,
  ...link
}: Omit<ComponentProps<typeof TextLink>, 'role' | 'accessibilityLabel'>) => (
  <TextLink role="button" accessibilityLabel={label} label={`${label}\u00a0→`} {...link} />
);
