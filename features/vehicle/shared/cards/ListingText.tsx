import type { ComponentProps } from 'react';
import { AppText } from '@/ui/AppText';

/** What a listing says, which people may want to copy. */
export const ListingText = (props: ComponentProps<typeof AppText>) => <AppText selectable {...props} />;
