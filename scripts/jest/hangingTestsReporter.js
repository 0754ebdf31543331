const { writeSync } = require('node:fs');

/** Names the test files that still run when the whole is stopped: one of them hangs. */
module.exports = class {
  running = new Set();

  constructor({ rootDir }) {
    process.once('SIGTERM', () => {
      const files = [...this.running].map((path) => path.replace(`${rootDir}/`, ''));
      // Jest keeps back for a moment what is written in any other way.
      writeSync(1, `Still running: ${files.join(', ')}\n`);
      process.exit(1);
    });
  }

  onTestFileStart({ path }) {
    this.running.add(path);
  }

  onTestFileResult({ path }) {
    this.running.delete(path);
  }
};
