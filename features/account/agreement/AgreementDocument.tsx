import { StyleSheet, Text } from 'react-native';
import { Colors } from '@/ui/colors';
import { FontFamily, FontSize } from '@/ui/tokens';
import { AgreementCard, agreementStyles } from './AgreementCard';
import { agreementParagraphs } from './agreementText';
import type { PartnerAgreement } from './partnerAgreementApi';

const headings = [FontSize.xl, FontSize.lg, FontSize.md];

export function AgreementDocument({ title, version, sha256, text }: PartnerAgreement) {
  return (
    <AgreementCard title={title}>
      <Text style={agreementStyles.note}>{`Version ${version} · SHA-256 ${sha256.slice(0, 18)}…`}</Text>
      <Text style={agreementStyles.note}>
        The complete terms and all schedules are displayed below. Read before signing.
      </Text>
      {agreementParagraphs(text).map(({ text: words, level }, place) =>
        level ? (
          <Text
            // biome-ignore lint/suspicious/noArrayIndexKey: the text never changes under its key.
            key={place}
            role="heading"
            aria-level={level + 2}
            style={[styles.heading, { fontSize: headings[level - 1] }]}
          >
            {words}
          </Text>
        ) : (
          // biome-ignore lint/suspicious/noArrayIndexKey: the text never changes under its key.
          <Text key={place} selectable style={agreementStyles.text}>
            {words}
          </Text>
        ),
      )}
    </AgreementCard>
  );
}

const styles = StyleSheet.create({
  heading: { marginTop: 4, fontFamily: FontFamily.bold, color: Colors.textPrimary },
});
