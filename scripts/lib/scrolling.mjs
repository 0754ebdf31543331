/**
 * For a page to run: scrolls its list for two seconds as a quick thumb would, and counts what the browser manages to draw.
 * `row` is a selector for something that stands once in each row.
 */
export const scrollThrough = (row) =>
  new Promise((resolve) => {
    let list = document.querySelector(row);
    while (list.scrollHeight <= list.clientHeight || !/auto|scroll/.test(getComputedStyle(list).overflowY)) {
      list = list.parentElement;
    }
    const frames = [];
    let mostRows = 0;
    let emptyFrames = 0;
    const start = performance.now();
    let last = start;
    requestAnimationFrame(function draw(now) {
      frames.push(now - last);
      last = now;
      const rows = [...list.querySelectorAll(row)];
      mostRows = Math.max(mostRows, rows.length);
      const isShown = (shown) =>
        shown.getBoundingClientRect().bottom > 0 && shown.getBoundingClientRect().top < innerHeight;
      if (!rows.some(isShown)) emptyFrames++;
      if (now - start > 2000) {
        frames.shift();
        resolve({
          perSecond: (frames.length * 1000) / frames.reduce((total, frame) => total + frame, 0),
          slowest: Math.max(...frames),
          mostRows,
          emptyFrames,
          scrolled: list.scrollTop,
        });
      } else {
        list.scrollTop += 50;
        requestAnimationFrame(draw);
      }
    });
  });

/** Prints the median of each figure, and how far the scrolling got. */
export function printMedians(results, figures) {
  const median = (name) =>
    results.map((result) => result[name]).sort((a, b) => a - b)[Math.floor(results.length / 2)];
  const lines = [
    ...figures,
    ['Frames a second while scrolling', 'perSecond'],
    ['The slowest frame', 'slowest', 0, ' ms'],
    ['Frames without any row', 'emptyFrames'],
    ['Most rows in the document', 'mostRows'],
  ];
  for (const [what, name, digits = 0, unit = ''] of lines) {
    console.log(`${what.padEnd(34)}${median(name).toFixed(digits)}${unit}`);
  }
  console.log(
    `Medians of ${results.length} rounds, each scrolling ${median('scrolled')} points in two seconds.`,
  );
}
