import { ImpactFeedbackStyle, impactAsync, NotificationFeedbackType, notificationAsync } from 'expo-haptics';

// A device without a vibration motor, or one that refuses, is nobody's concern.
const ignore = () => {};

export const haptics = {
  light: () => void impactAsync(ImpactFeedbackStyle.Light).catch(ignore),
  medium: () => void impactAsync(ImpactFeedbackStyle.Medium).catch(ignore),
  success: () => void notificationAsync(NotificationFeedbackType.Success).catch(ignore),
};
