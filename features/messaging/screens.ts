/** The screens that the navigators open. They come in one file, and each is read when it is first opened. */
export const screens = {
  ChatScreen: () => require('./ChatScreen').ChatScreen,
  GuestEnquiriesScreen: () => require('./GuestEnquiriesScreen').GuestEnquiriesScreen,
  MessagesScreen: () => require('./MessagesScreen').MessagesScreen,
  NotificationSettingsScreen: () => require('./NotificationSettingsScreen').NotificationSettingsScreen,
  NotificationsScreen: () => require('./NotificationsScreen').NotificationsScreen,
};
