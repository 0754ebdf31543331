import type { ScrollViewInstance, ViewInstance } from 'react-native';

const MARGIN = 16;

/** Creates `ref`s for named parts of a page, and functions that scroll to them. */
export function createScrollAnchors<Name>() {
  const rows = new Map<Name, ViewInstance | null>();
  let page: ScrollViewInstance | null = null;
  return {
    /** The `ref` for the page's `ScrollView`. */
    page: (scroller: ScrollViewInstance | null) => {
      page = scroller;
    },
    /** Returns the `ref` for the view around a part. */
    row: (name: Name) => (view: ViewInstance | null) => void rows.set(name, view),
    reveal(name: Name) {
      const row = rows.get(name)?.getBoundingClientRect();
      const content = page?.getInnerViewRef()?.getBoundingClientRect();
      if (row && content) page?.scrollTo({ y: Math.max(0, row.top - content.top - MARGIN), animated: true });
    },
    revealTop: () => page?.scrollTo({ y: 0, animated: true }),
  };
}
