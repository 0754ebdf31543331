import type { ComponentProps } from 'react';
import { ChoiceButton } from '@/ui/ChoiceButton';

/** Says in which order a list stands, and offers the others. */
export const SortButton = <Order extends string>(
  props: Omit<ComponentProps<typeof ChoiceButton<Order>>, 'icon'>,
) => <ChoiceButton {...props} icon="swap-vertical-outline" />;
