import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AppText } from './AppText';
import { Colors } from './colors';
import { FooterBar } from './FooterBar';
import { FormScrollView } from './FormScrollView';
import { FormLockContext } from './formLock';
import { IconButton } from './IconButton';
import { Ionicons } from './icons';
import { KeyboardStickyView } from './KeyboardStickyView';
import { Modal } from './Modal';
import { pageColumn } from './pageColumn';

interface TaskSheetProps {
  visible?: boolean;
  title: string;
  subtitle?: string;
  /** While this is true, the sheet can't be closed and its controls are disabled. */
  busy?: boolean;
  onClose: () => void;
  /** Pinned below the title: the user's progress through the steps. */
  progress?: ReactNode;
  /** The current step, usually a `TaskStep`. */
  children: ReactNode;
}

/** A full-screen form with several steps. For a single question, use `BottomSheet`. */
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
          <View style={[pageColumn, styles.headerContent]}>
            <View style={styles.heading}>
              <View style={styles.titles}>
                <AppText kind="section">{title}</AppText>
                {subtitle ? <AppText kind="note">{subtitle}</AppText> : null}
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
        </View>
        <KeyboardStickyView style={styles.body}>
          <FormLockContext value={busy}>{children}</FormLockContext>
        </KeyboardStickyView>
      </View>
    </Modal>
  );
}

interface TaskStepProps {
  children: ReactNode;
  /** For example buttons. Pinned below the scrolling content. */
  footer?: ReactNode;
}

export const TaskStep = ({ children, footer }: TaskStepProps) => (
  <>
    <FormScrollView contentContainerStyle={styles.content}>{children}</FormScrollView>
    {footer ? <FooterBar>{footer}</FooterBar> : null}
  </>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.bgPrimary },
  header: { borderBottomWidth: 1, borderBottomColor: Colors.border },
  headerContent: { gap: 12, paddingHorizontal: 20, paddingVertical: 12 },
  heading: { flexDirection: 'row', alignItems: 'flex-start', gap: 12 },
  // Aligns the icon, not its larger touch area, with the margin.
  close: { marginRight: -12 },
  titles: { flex: 1, gap: 4, paddingVertical: 4 },
  body: { flex: 1 },
  content: { gap: 20, padding: 20 },
});
