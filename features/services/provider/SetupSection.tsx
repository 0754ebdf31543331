/*
 * Provides the collapsible card of the service setup and the ruled-off parts inside it. A section
 * opens by a press on its heading or by a higher `openRequest` from its parent. Both routes write
 * the same `isOpen` state, which sets the style of the content and is passed to `children`.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Card } from '@/ui/Card';
import { CollapsibleHeading } from '@/ui/CollapsibleHeading';
import { Colors } from '@/ui/colors';

interface SetupSectionProps {
  title: string;
  subtitle: string;
  startsOpen?: boolean;
  /** Each time this number increases, the section opens. */
  openRequest?: number;
  /** Stays mounted while the section is collapsed, so that forms keep their values. */
  children: (isOpen: boolean) => ReactNode;
}

export function SetupSection({
  title,
  subtitle,
  startsOpen = false,
  openRequest = 0,
  children,
}: SetupSectionProps) {
  const [isOpen, setOpen] = useState(startsOpen);
  const [handledRequest, setHandledRequest] = useState(0);
  // Runs during rendering, so React renders again before it shows anything. Without the stored
  // number, the condition would stay true and the rendering would never settle. Going from 1 to 2
  // reopens a section that the user has closed, while another render with 2 leaves it as it is.
  if (openRequest > handledRequest) {
    setHandledRequest(openRequest);
    setOpen(true);
  }
  return (
    <Card padded>
      <CollapsibleHeading title={title} note={subtitle} isOpen={isOpen} onPress={() => setOpen(!isOpen)} />
      <View style={isOpen ? styles.content : styles.hidden}>{children(isOpen)}</View>
    </Card>
  );
}

interface SetupPartProps {
  title?: string;
  text?: string;
  children?: ReactNode;
}

export const SetupPart = ({ title, text, children }: SetupPartProps) => (
  <View style={styles.part}>
    {title || text ? (
      <View style={styles.heading}>
        {title ? <AppText kind="cardTitle">{title}</AppText> : null}
        {text ? <AppText kind="note">{text}</AppText> : null}
      </View>
    ) : null}
    {children}
  </View>
);

const styles = StyleSheet.create({
  content: { gap: 16, paddingTop: 16 },
  hidden: { display: 'none' },
  part: { gap: 16, paddingTop: 16, borderTopWidth: 1, borderTopColor: Colors.border },
  heading: { gap: 4 },
});
