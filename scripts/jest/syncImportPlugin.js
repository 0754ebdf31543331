/** Jest can't read a module later by `import()`: it takes the module at once, and the code gets its promise. */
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
