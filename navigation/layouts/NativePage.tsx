import type { ReactNode, Ref } from 'react';
import type { ScrollViewInstance } from 'react-native';
import { usePageBottomPadding } from '@/navigation/tabs/tabBarMetrics';
import { FormScrollView } from '@/ui/FormScrollView';
import { type HeadingProps, PageHeading } from '@/ui/PageHeading';
import { pageStyles } from '@/ui/pageStyles';
import { Page } from './Page';

interface NativePageProps extends HeadingProps {
  isCentred?: boolean;
  /** Pinned below the page, such as a `FooterBar`. */
  pinnedFooter?: ReactNode;
  ref?: Ref<ScrollViewInstance>;
  children: ReactNode;
}

/** A scrolling page with a heading. Unlike `ScrollPage`, it has no loading state, error banner or pull to refresh. */
export function NativePage({ pinnedFooter, ref, children, ...heading }: NativePageProps) {
  const paddingBottom = usePageBottomPadding(pinnedFooter !== undefined);
  return (
    <Page>
      <FormScrollView ref={ref} contentContainerStyle={[pageStyles.content, { paddingBottom }]}>
        <PageHeading {...heading} />
        {children}
      </FormScrollView>
      {pinnedFooter}
    </Page>
  );
}
