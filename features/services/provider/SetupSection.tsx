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
  /** Rises each time the page asks for this section, which then opens. */
  openRequest?: number;
  /** Stays in place while it is folded away, with whatever has been typed. */
  children: (isOpen: boolean) => ReactNode;
}

/** A section of the service setup. */
export function SetupSection({
  title,
  subtitle,
  startsOpen = false,
  openRequest = 0,
  children,
}: SetupSectionProps) {
  const [isOpen, setOpen] = useState(startsOpen);
  const [handledRequest, setHandledRequest] = useState(0);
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

/** A part of a section, under a line. */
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
