// Browsers bring it along.
export {};
