import type { ComponentProps } from 'react';
import { AppText } from '@/ui/AppText';

/** For text that users may want to copy from a listing. */
export const ListingText = (props: ComponentProps<typeof AppText>) => <AppText selectable {...props} />;
