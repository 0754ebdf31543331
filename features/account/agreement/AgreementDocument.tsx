/*
 * Renders the agreement for reading: a note with its version and the first 18 characters of its
 * hash, then one text element per parsed paragraph. Levels 1 to 3 become headings, and level 0
 * becomes selectable body text.
 */
import { AppText } from '@/ui/AppText';
import { AgreementCard } from './AgreementCard';
import { parseAgreementText } from './agreementText';
import type { PartnerAgreement } from './partnerAgreementApi';

/**
 * Indexed by `level - 1`, so level 2 takes 'cardTitle'. A fourth heading level in the parser would
 * need a fourth entry here.
 */
const headings = ['section', 'cardTitle', 'rowTitle'] as const;

export function AgreementDocument({ title, version, sha256, text }: PartnerAgreement) {
  return (
    <AgreementCard title={title}>
      <AppText kind="note">{`Version ${version} · SHA-256 ${sha256.slice(0, 18)}…`}</AppText>
      <AppText kind="note">
        The complete terms and all schedules are displayed below. Read before signing.
      </AppText>
      {parseAgreementText(text).map(({ text, level }, index) =>
        level ? (
          // biome-ignore lint/suspicious/noArrayIndexKey: the paragraphs never change their order.
          <AppText key={index} kind={headings[level - 1]} role="heading" aria-level={level + 2}>
            {text}
          </AppText>
        ) : (
          // biome-ignore lint/suspicious/noArrayIndexKey: the paragraphs never change their order.
          <AppText key={index} selectable>
            {text}
          </AppText>
        ),
      )}
    </AgreementCard>
  );
}
