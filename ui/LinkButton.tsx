import type { ComponentProps } from 'react';
import { TextLink } from './TextLink';

/** Leads on from a text: "Browse cars →". */
export const LinkButton = ({
  label,
  ...link
}: Omit<ComponentProps<typeof TextLink>, 'role' | 'accessibilityLabel'>) => (
  <TextLink role="button" accessibilityLabel={label} label={`${label}\u00a0→`} {...link} />
);
