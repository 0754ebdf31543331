const { writeSync } = require('node:fs');

/** If Jest is stopped with SIGTERM, prints the test files that are still running. */
module.exports = class {
  running = new Set();

  constructor({ rootDir }) {
    process.once('SIGTERM', () => {
      const files = [...this.running].map((path) => path.replace(`${rootDir}/`, ''));
      // Jest buffers `process.stdout`, and `process.exit` would discard the buffer.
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
