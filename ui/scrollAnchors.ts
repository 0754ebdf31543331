import type { ScrollViewInstance, ViewInstance } from 'react-native';

const MARGIN = 16;

/** Knows where the parts of a long page stand, to scroll to one. `useForm` takes its `reveal`. */
export function createScrollAnchors<Name>() {
  const rows = new Map<Name, ViewInstance | null>();
  let page: ScrollViewInstance | null = null;
  return {
    /** The `ref` of the page's scroller. */
    page: (scroller: ScrollViewInstance | null) => {
      page = scroller;
    },
    /** The `ref` of the view around a part. */
    row: (name: Name) => (view: ViewInstance | null) => void rows.set(name, view),
    reveal(name: Name) {
      const row = rows.get(name)?.getBoundingClientRect();
      const content = page?.getInnerViewRef()?.getBoundingClientRect();
      if (row && content) page?.scrollTo({ y: Math.max(0, row.top - content.top - MARGIN), animated: true });
    },
    revealTop: () => page?.scrollTo({ y: 0, animated: true }),
  };
}
