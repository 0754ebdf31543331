// Browsers have `crypto`.
export {};
