import { Alert } from 'react-native';
import { getDismissValue } from './getDismissValue';
import { runInForeground } from './runInForeground';

interface DialogOption<T> {
  label: string;
  value: T;
  style?: 'cancel' | 'destructive';
}

export interface DialogConfig<T> {
  title: string;
  message?: string;
  options: DialogOption<T>[];
  /** What leaving the dialog without an answer means. Else it is the option styled "cancel", if there is one. */
  dismissValue?: T;
  /** The question stays until it is answered. */
  mustAnswer?: boolean;
}

/** Asks the person to choose one of at most three answers: Android's dialog drops a fourth. */
export function showDialog<T>(config: DialogConfig<T>): Promise<T | undefined> {
  const { title, message, options, mustAnswer = false } = config;
  return new Promise((resolve) => {
    const buttons = options.map(({ label, value, style }) => ({
      text: label,
      style,
      onPress: () => resolve(value),
    }));
    const onDismiss = () => resolve(getDismissValue(config));
    runInForeground(() => Alert.alert(title, message, buttons, { cancelable: !mustAnswer, onDismiss }));
  });
}
