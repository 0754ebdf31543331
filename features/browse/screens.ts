/** Loaded by `navigation/areas.ts`. Each screen's module runs when the screen first opens. */
export const screens = {
  DealerSavedScreen: () => require('./DealerSavedScreen').DealerSavedScreen,
  SavedScreen: () => require('./SavedScreen').SavedScreen,
  SearchScreen: () => require('./SearchScreen').SearchScreen,
};
