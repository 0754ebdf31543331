import { StyleSheet, useWindowDimensions } from 'react-native';

/** The width of a large tablet. In wider windows, most pages are a column in the middle. */
export const MAX_PAGE_WIDTH = 1024;

/** `FormScrollView` has this style. Add it to what is pinned above or below a page. */
export const { pageColumn } = StyleSheet.create({
  pageColumn: { width: '100%', maxWidth: MAX_PAGE_WIDTH, alignSelf: 'center' },
});

/** Returns the space at each side of the column. */
export const useSpaceBesidePage = (): number => Math.max(0, useWindowDimensions().width - MAX_PAGE_WIDTH) / 2;
