/** Replaces `import()`, which Jest doesn't support here, with `require()` in a promise. */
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
