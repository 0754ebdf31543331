type Scrolling = {
  perSecond: number;
  slowest: number;
  maxRows: number;
  emptyFrames: number;
  scrolled: number;
};

/**
 * Runs in the page: scrolls its list quickly for two seconds, and counts the frames that the browser draws. `row` is a
 * selector that matches one element in each row.
 */
export const measureScrolling = (row: string): Promise<Scrolling> =>
  new Promise((resolve) => {
    let list = document.querySelector(row) as HTMLElement;
    while (list.scrollHeight <= list.clientHeight || !/auto|scroll/.test(getComputedStyle(list).overflowY)) {
      list = list.parentElement as HTMLElement;
    }
    const frames: number[] = [];
    let maxRows = 0;
    let emptyFrames = 0;
    const start = performance.now();
    let last = start;
    requestAnimationFrame(function draw(now) {
      frames.push(now - last);
      last = now;
      const rows = [...list.querySelectorAll(row)];
      maxRows = Math.max(maxRows, rows.length);
      const isShown = (element: Element) =>
        element.getBoundingClientRect().bottom > 0 && element.getBoundingClientRect().top < innerHeight;
      if (!rows.some(isShown)) emptyFrames++;
      if (now - start > 2000) {
        frames.shift();
        resolve({
          perSecond: (frames.length * 1000) / frames.reduce((total, frame) => total + frame, 0),
          slowest: Math.max(...frames),
          maxRows,
          emptyFrames,
          scrolled: list.scrollTop,
        });
      } else {
        list.scrollTop += 50;
        requestAnimationFrame(draw);
      }
    });
  });

/** Prints the median of each figure, and how far the list was scrolled. */
export function printMedians<T extends Scrolling>(
  results: T[],
  figures: [label: string, name: keyof T][],
): void {
  const median = (name: keyof T) =>
    results.map((result) => Number(result[name])).sort((a, b) => a - b)[Math.floor(results.length / 2)] ?? 0;
  const lines: [label: string, name: keyof T, unit?: string][] = [
    ...figures,
    ['Frames a second while scrolling', 'perSecond'],
    ['The slowest frame', 'slowest', ' ms'],
    ['Frames without any row', 'emptyFrames'],
    ['Most rows in the document', 'maxRows'],
  ];
  for (const [label, name, unit = ''] of lines) {
    console.log(`${label.padEnd(36)}${median(name).toFixed(0)}${unit}`);
  }
  console.log(
    `Medians of ${results.length} rounds, each scrolling ${median('scrolled')} points in two seconds.`,
  );
}
