/*
 * Wraps `ChoiceButton` with a fixed sort icon and passes all other props through.
 */
import type { ComponentProps } from 'react';
import { ChoiceButton } from '@/ui/ChoiceButton';

/**
 * `Order` carries the caller's union of string values into the props of `ChoiceButton`. `icon`
 * stands after the spread, so the fixed one wins.
 */
export const SortButton = <Order extends string>(
  props: Omit<ComponentProps<typeof ChoiceButton<Order>>, 'icon'>,
) => <ChoiceButton {...props} icon="swap-vertical-outline" />;
