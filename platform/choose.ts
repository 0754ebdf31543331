import { Alert } from 'react-native';

export interface DialogOption<T> {
  label: string;
  value: T;
  style?: 'cancel' | 'destructive';
}

export interface Choice<T> {
  title: string;
  message?: string;
  options: DialogOption<T>[];
}

/** Asks the person to choose. Leaving the dialog gives the value of the option styled "cancel", if there is one. */
export function choose<T>({ title, message, options }: Choice<T>): Promise<T | undefined> {
  return new Promise((resolve) => {
    const left = options.find((option) => option.style === 'cancel')?.value;
    Alert.alert(
      title,
      message,
      options.map(({ label, value, style }) => ({ text: label, style, onPress: () => resolve(value) })),
      { cancelable: true, onDismiss: () => resolve(left) },
    );
  });
}
