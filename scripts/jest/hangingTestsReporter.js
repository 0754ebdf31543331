const { writeSync } = require('node:fs');

/** If Jest is stopped, prints the test files that are still running. One of them hangs. */
module.exports = class {
  running = new Set();

  constructor({ rootDir }) {
    process.once('SIGTERM', () => {
      const files = [...this.running].map((path) => path.replace(`${rootDir}/`, ''));
      // Jest delays all other output, which would be lost here.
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
