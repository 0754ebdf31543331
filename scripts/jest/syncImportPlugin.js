/** Replaces `import()` with `require()` in a promise, because Jest only supports `import()` with a flag of Node.js. */
module.exports = ({ template }) => ({
  visitor: {
    CallExpression(path) {
      const {
        callee,
        arguments: [name],
      } = path.node;
      if (callee.type !== 'Import') return;
      path.replaceWith(template.expression('Promise.resolve().then(() => require(NAME))')({ NAME: name }));
    },
  },
});
