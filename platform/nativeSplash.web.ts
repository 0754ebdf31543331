// The page itself (`public/index.html`) shows the logo, until the app covers it.
export const isNativeSplashEnough = true;
export const keepNativeSplash = () => {};
export const hideNativeSplash = () => {
  setTimeout(() => document.getElementById('splash')?.remove(), 1000);
};
