import { ImpactFeedbackStyle, impactAsync, NotificationFeedbackType, notificationAsync } from 'expo-haptics';

const ignore = () => {};

export const haptics = {
  light: () => void impactAsync(ImpactFeedbackStyle.Light).catch(ignore),
  medium: () => void impactAsync(ImpactFeedbackStyle.Medium).catch(ignore),
  success: () => void notificationAsync(NotificationFeedbackType.Success).catch(ignore),
};
