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
  /** The result if the dialog is closed without an answer. By default, the value of the "cancel" option. */
  dismissValue?: T;
  /** Whether the dialog can't be closed without an answer. */
  mustAnswer?: boolean;
}

/** Supports up to three options, because Android's dialogs drop a fourth. */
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
