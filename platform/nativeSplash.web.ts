export const keepNativeSplash = () => {};
export const hideNativeSplash = () => {};
