import type { ComponentProps } from 'react';
import { AppText } from '@/ui/AppText';

/** Selectable, so that users can copy text from a listing. */
export const ListingText = (props: ComponentProps<typeof AppText>) => <AppText selectable {...props} />;
