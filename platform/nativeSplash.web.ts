// The page itself shows the mark from the first moment (public/index.html), behind the app, which then covers it.
export const isNativeSplashEnough = true;
export const keepNativeSplash = () => {};
export const hideNativeSplash = () => {
  setTimeout(() => document.getElementById('splash')?.remove(), 1000);
};
