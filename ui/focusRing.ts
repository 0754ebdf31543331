// Phones draw their own focus ring.
export {};
