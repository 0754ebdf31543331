import { Words } from '@/ui/Words';
import { AgreementCard } from './AgreementCard';
import { agreementParagraphs } from './agreementText';
import type { PartnerAgreement } from './partnerAgreementApi';

const headings = ['section', 'cardTitle', 'rowTitle'] as const;

export function AgreementDocument({ title, version, sha256, text }: PartnerAgreement) {
  return (
    <AgreementCard title={title}>
      <Words kind="note">{`Version ${version} · SHA-256 ${sha256.slice(0, 18)}…`}</Words>
      <Words kind="note">
        The complete terms and all schedules are displayed below. Read before signing.
      </Words>
      {agreementParagraphs(text).map(({ text: words, level }, place) =>
        level ? (
          // biome-ignore lint/suspicious/noArrayIndexKey: the text never changes under its key.
          <Words key={place} kind={headings[level - 1]} role="heading" aria-level={level + 2}>
            {words}
          </Words>
        ) : (
          // biome-ignore lint/suspicious/noArrayIndexKey: the text never changes under its key.
          <Words key={place} selectable>
            {words}
          </Words>
        ),
      )}
    </AgreementCard>
  );
}
