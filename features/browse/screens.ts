/** The screens that the navigators open. They come in one file, and each is read when it is first opened. */
export const screens = {
  DealerSavedScreen: () => require('./DealerSavedScreen').DealerSavedScreen,
  SavedScreen: () => require('./SavedScreen').SavedScreen,
  SearchScreen: () => require('./SearchScreen').SearchScreen,
};
