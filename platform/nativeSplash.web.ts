// `public/index.html` shows a splash screen, which the app covers when it has rendered.
export const isNativeSplashEnough = true;
export const keepNativeSplash = () => {};
export const hideNativeSplash = () => {
  setTimeout(() => document.getElementById('splash')?.remove(), 1000);
};
