import type { ReactNode, Ref } from 'react';
import type { ScrollViewInstance } from 'react-native';
import { usePageBottomPadding } from '@/navigation/tabs/tabBarMetrics';
import { FormScrollView } from '@/ui/FormScrollView';
import { type HeadingProps, PageHeading } from '@/ui/PageHeading';
import { pageStyles } from '@/ui/pageStyles';
import { Page } from './Page';

interface NativePageProps extends HeadingProps {
  isCentred?: boolean;
  /** Pinned below the page: its main action in a `FooterBar`. */
  pinnedFooter?: ReactNode;
  ref?: Ref<ScrollViewInstance>;
  children: ReactNode;
}

/** A simple page: the top bar, then one column under its title. */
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
