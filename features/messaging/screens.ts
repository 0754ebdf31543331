/** Loaded by `navigation/areas.ts`. Each screen's module runs when the screen first opens. */
export const screens = {
  ChatScreen: () => require('./ChatScreen').ChatScreen,
  GuestEnquiriesScreen: () => require('./GuestEnquiriesScreen').GuestEnquiriesScreen,
  MessagesScreen: () => require('./MessagesScreen').MessagesScreen,
  NotificationSettingsScreen: () => require('./NotificationSettingsScreen').NotificationSettingsScreen,
  NotificationsScreen: () => require('./NotificationsScreen').NotificationsScreen,
};
