import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Colors } from './colors';
import { FootBar } from './FootBar';
import { FormScrollView } from './FormScrollView';
import { FormLock } from './formLock';
import { IconButton } from './IconButton';
import { Ionicons } from './icons';
import { KeyboardStickyView } from './KeyboardStickyView';
import { Modal } from './Modal';
import { Words } from './Words';

interface TaskSheetProps {
  visible?: boolean;
  title: string;
  subtitle?: string;
  /** Its action is running: the sheet stays until that has ended. */
  busy?: boolean;
  onClose: () => void;
  /** Stays under the title: how far the task has come. */
  progress?: ReactNode;
  /** A `TaskPart` for each step of the task. */
  children: ReactNode;
}

/** A task of several steps over the whole window. For one question there is `BottomSheet`. */
export function TaskSheet({
  visible = true,
  title,
  subtitle,
  busy = false,
  onClose,
  progress,
  children,
}: TaskSheetProps) {
  const { top } = useSafeAreaInsets();
  return (
    <Modal
      visible={visible}
      animationType="slide"
      onRequestClose={busy ? undefined : onClose}
      aria-label={title}
    >
      <View style={[styles.page, { paddingTop: top }]}>
        <View style={styles.header}>
          <View style={styles.heading}>
            <View style={styles.titles}>
              <Words kind="section">{title}</Words>
              {subtitle ? <Words kind="note">{subtitle}</Words> : null}
            </View>
            <IconButton
              accessibilityLabel="Close"
              disabled={busy}
              onPress={onClose}
              icon={<Ionicons name="close" size={22} color={Colors.textPrimary} />}
              style={styles.close}
            />
          </View>
          {progress}
        </View>
        <KeyboardStickyView style={styles.body}>
          <FormLock value={busy}>{children}</FormLock>
        </KeyboardStickyView>
      </View>
    </Modal>
  );
}

interface TaskPartProps {
  children: ReactNode;
  /** Pinned below what scrolls: the step's action, and what leads elsewhere. */
  footer?: ReactNode;
}

/** What a task asks or tells at one of its steps. */
export const TaskPart = ({ children, footer }: TaskPartProps) => (
  <>
    <FormScrollView contentContainerStyle={styles.parts}>{children}</FormScrollView>
    {footer ? <FootBar>{footer}</FootBar> : null}
  </>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.bgPrimary },
  header: {
    gap: 12,
    paddingHorizontal: 20,
    paddingVertical: 12,
    borderBottomWidth: 1,
    borderBottomColor: Colors.border,
  },
  heading: { flexDirection: 'row', alignItems: 'flex-start', gap: 12 },
  // The picture, not its touch area, ends on the margin.
  close: { marginRight: -12 },
  titles: { flex: 1, gap: 4, paddingVertical: 4 },
  body: { flex: 1 },
  parts: { gap: 20, padding: 20 },
});
