import type { ComponentProps } from 'react';
import { Words } from '@/ui/Words';

/** What a listing says, which people may want to copy. */
export const ListingText = (props: ComponentProps<typeof Words>) => <Words selectable {...props} />;
