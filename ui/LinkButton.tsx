import type { ComponentProps } from 'react';
import { TextLink } from './TextLink';

/** A line of the home page that leads on. */
export const LinkButton = ({ label, ...link }: Omit<ComponentProps<typeof TextLink>, 'role' | 'name'>) => (
  <TextLink role="button" name={label} label={`${label} →`} {...link} />
);
