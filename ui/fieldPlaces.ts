import type { ScrollViewInstance, ViewInstance } from 'react-native';

const ROOM = 16;

/** Knows where the answers of a long form stand, to scroll to one: for `reveal` of `useForm`. */
export function fieldPlaces<Name>() {
  const rows = new Map<Name, ViewInstance | null>();
  let page: ScrollViewInstance | null = null;
  return {
    /** The `ref` of the page's scroller. */
    page: (scroller: ScrollViewInstance | null) => {
      page = scroller;
    },
    /** The `ref` of the view around an answer. */
    row: (name: Name) => (view: ViewInstance | null) => void rows.set(name, view),
    reveal(name: Name) {
      const row = rows.get(name)?.getBoundingClientRect();
      const content = page?.getInnerViewRef()?.getBoundingClientRect();
      if (row && content) page?.scrollTo({ y: Math.max(0, row.top - content.top - ROOM), animated: true });
    },
  };
}
