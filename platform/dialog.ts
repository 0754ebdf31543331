import { showDialog } from './showDialog';

interface AlertOptions {
  title: string;
  message?: string;
  button?: string;
}

interface ConfirmOptions {
  title: string;
  message?: string;
  action: string;
  cancel?: string;
  destructive?: boolean;
}

export async function alert({ title, message, button = 'OK' }: AlertOptions): Promise<void> {
  await showDialog({ title, message, options: [{ label: button, value: undefined }] });
}

export async function confirm({ title, message, action, cancel = 'Cancel', destructive }: ConfirmOptions) {
  const answer = await showDialog({
    title,
    message,
    options: [
      { label: cancel, value: false, style: 'cancel' },
      { label: action, value: true, style: destructive ? 'destructive' : undefined },
    ],
  });
  return answer === true;
}
