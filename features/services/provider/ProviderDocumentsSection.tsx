/*
 * Shows, for each service, which insurance documents are required, lets the user upload them and
 * lists earlier uploads. `ServicePanels` picks the service, `ServiceDocuments` loads its
 * verification record, and `Documents` renders that record. Uploads and deletions share one
 * `actions` object, so they can't be started from here at the same time. After a change, both the
 * record and the page's own data are loaded again.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatNumericDate } from '@/core/formats';
import { usePageActions } from '@/core/loading/usePageActions';
import type { ServiceCapability } from '@/data/services/serviceRecords';
import { ActionResult } from '@/ui/ActionResult';
import { AppText } from '@/ui/AppText';
import { Badge } from '@/ui/Badge';
import { Button } from '@/ui/Button';
import { DocumentHistory } from './DocumentHistory';
import { evidenceBadge } from './evidenceRules';
import { LoadedSection } from './LoadedSection';
import { ServicePanels } from './ServicePanels';
import { SetupPart, SetupSection } from './SetupSection';
import { UploadForm } from './UploadForm';
import { useCapabilityVerification } from './useCapabilityVerification';
import type { CapabilityRequirement, CapabilityVerification } from './verificationApi';

interface ProviderDocumentsSectionProps {
  capabilities: readonly ServiceCapability[];
  onSaved: () => Promise<void>;
}

export const ProviderDocumentsSection = ({ capabilities, onSaved }: ProviderDocumentsSectionProps) => (
  <SetupSection
    title="Documents & Insurance"
    subtitle="Required insurance documents and saved evidence history for each service."
  >
    {(isOpen) => (
      <>
        <AppText kind="note">
          One account can provide collection, delivery & recovery and inspections. Select either service to
          manage its separate insurance requirements.
        </AppText>
        <ServicePanels
          capabilities={capabilities}
          isOpen={isOpen}
          deliveryLabel="Collection, delivery & recovery"
          getMissingText={(service) =>
            `No ${service === 'DELIVERY' ? 'collection/delivery/recovery' : 'inspection'} application yet. Apply in My Services above. Your other services stay saved.`
          }
        >
          {(capability, isShown) => (
            <ServiceDocuments capability={capability} isShown={isShown} onSaved={onSaved} />
          )}
        </ServicePanels>
      </>
    )}
  </SetupSection>
);

interface ServiceDocumentsProps {
  capability: ServiceCapability;
  isShown: boolean;
  onSaved: () => Promise<void>;
}

/**
 * Loads the verification record of one service. `isShown` is passed to the loader along with the
 * capability, and the messages tell a failed load apart from a record that belongs to another
 * service.
 */
function ServiceDocuments({ capability, isShown, onSaved }: ServiceDocumentsProps) {
  const load = useCapabilityVerification(capability, isShown, {
    fallbackMessage: 'Could not load verification documents.',
    mismatch: 'Verification data did not match this service.',
  });
  return (
    <LoadedSection load={load} label="Loading documents" retryLabel="Retry documents">
      {(loaded) => (
        <Documents
          record={loaded}
          onChange={async () => {
            // Both are needed: `reload` refreshes the requirements and attachments shown here, and
            // `onSaved` lets the page update what it derives from them. They run at the same time,
            // and the promise rejects if either does.
            await Promise.all([load.reload(), onSaved()]);
          }}
        />
      )}
    </LoadedSection>
  );
}

/**
 * Renders a loaded record and keeps track of the one upload form that may be open. `onChange` is
 * given to `usePageActions`, so the forms and the history below don't have to reload anything
 * themselves.
 */
function Documents({ record, onChange }: { record: CapabilityVerification; onChange: () => Promise<void> }) {
  const actions = usePageActions(onChange);
  // The type of the requirement whose form is open, or null. A single value means that opening one
  // form closes the other.
  const [openType, setOpenType] = useState<string | null>(null);
  const { capabilityId, verification, attachments } = record;
  function toggle(type: string) {
    // Clears the last result, so that a message about an earlier upload doesn't appear in the form
    // being opened.
    actions.clear();
    setOpenType(type === openType ? null : type);
  }
  // A requirement counts as required unless `optional` is truthy, so one without the field is
  // kept. A missing list becomes an empty one and leads to the note about contacting support.
  const required = verification.requirements?.filter(({ optional }) => !optional) ?? [];

  return (
    <>
      {/* An open `UploadForm` shows the result itself. */}
      {openType ? null : <ActionResult {...actions} />}
      {required.length === 0 ? (
        <AppText kind="note">
          No insurance requirement was returned for this service. Refresh or contact support before taking new
          jobs.
        </AppText>
      ) : (
        <AppText kind="note">
          This certificate must cover the selected service. Each service is reviewed separately. Do not upload
          personal identity documents or bank statements.
        </AppText>
      )}
      {required.map((requirement) => {
        const { type, title } = requirement;
        // `type` identifies a requirement here and is also the React key, so it has to be unique
        // within the list. With two of the same type, both forms would open at once.
        const isOpen = type === openType;
        return (
          <SetupPart key={type}>
            <RequirementFacts requirement={requirement} />
            <Button
              fullWidth
              variant="outline"
              label={isOpen ? 'Close upload' : `${evidenceBadge(requirement.state).uploadLabel} ${title}`}
              disabled={actions.busy}
              onPress={() => toggle(type)}
            />
            {isOpen ? (
              <UploadForm
                capabilityId={capabilityId}
                requirement={requirement}
                actions={actions}
                onSent={() => setOpenType(null)}
              />
            ) : null}
          </SetupPart>
        );
      })}
      <DocumentHistory capabilityId={capabilityId} attachments={attachments ?? []} actions={actions} />
    </>
  );
}

/**
 * The expiry note appears only for SATISFIED. In other states the badge alone tells how the
 * requirement stands, even if an expiry date is present.
 */
function RequirementFacts({ requirement }: { requirement: CapabilityRequirement }) {
  const { title, description, state, evidenceExpiresAt } = requirement;
  const { label, tone } = evidenceBadge(state);
  return (
    <View style={styles.facts}>
      <AppText kind="cardTitle">{title}</AppText>
      <Badge tone={tone}>{label}</Badge>
      <AppText>{description}</AppText>
      {state === 'SATISFIED' ? (
        <AppText kind="note">{`Approved evidence expires ${formatNumericDate(evidenceExpiresAt, 'Not recorded')}.`}</AppText>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({ facts: { gap: 8 } });
