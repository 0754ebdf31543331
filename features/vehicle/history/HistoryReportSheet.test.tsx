/*
 * Checks the verdict of a completed report: a missing `isClear` must read as issues, just like
 * false.
 */
import { render, screen } from '@testing-library/react-native';
import { HistoryReportSheet } from './HistoryReportSheet';
import type { HistoryCheck } from './useHistoryCheck';

test.each([
  [true, 'NO ISSUES FOUND'],
  [false, 'ISSUES DETECTED'],
  [undefined, 'ISSUES DETECTED'],
])('a completed report whose `isClear` is %s says "%s"', (isClear, verdict) => {
  // Holds only the fields this test needs, hence the cast below.
  const summary = { status: 'COMPLETED', format: 'LEGACY', isClear };
  render(<HistoryReportSheet history={{ summary, report: { visible: true } } as HistoryCheck} />);
  screen.getByText(verdict, { exact: false });
});
