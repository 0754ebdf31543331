module.exports = (api) => {
  api.cache(true);
  // A component that the compiler gives up on would draw itself and all it holds again at each key press: it stops the build.
  return { presets: [['babel-preset-expo', { 'react-compiler': { panicThreshold: 'all_errors' } }]] };
};
