module.exports = (api) => {
  api.cache(true);
  // Fail the build if the React Compiler can't optimise a component: it would render too often.
  return { presets: [['babel-preset-expo', { 'react-compiler': { panicThreshold: 'all_errors' } }]] };
};
