/*
 * Lets a provider choose where each service takes jobs: nationwide, or in a list of postcode
 * areas. `WorkingAreas` loads the current capability from the server, and `AreasForm` edits and
 * saves it. The record returned by a save replaces the loaded one directly, so the form continues
 * from what the server stored. `onSaved` then concerns the rest of the page.
 */
import { useForm } from '@/core/loading/useForm';
import { useLoad } from '@/core/loading/useLoad';
import { usePageActions } from '@/core/loading/usePageActions';
import type { ServiceCapability } from '@/data/services/serviceRecords';
import { getMyCapabilities, updateJobMatching } from '@/data/services/servicesApi';
import { ActionResult } from '@/ui/ActionResult';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { FormField } from '@/ui/FormField';
import { FormLockContext } from '@/ui/formLock';
import { SwitchRow } from '@/ui/SwitchRow';
import { LoadedSection } from './LoadedSection';
import { ServicePanels, type ServiceSelection } from './ServicePanels';
import { SetupSection } from './SetupSection';
import { parseAreas } from './setupRules';

interface ProviderJobPreferencesSectionProps extends ServiceSelection {
  capabilities: readonly ServiceCapability[];
  onSaved: () => Promise<void>;
}

export const ProviderJobPreferencesSection = ({
  capabilities,
  onSaved,
  ...request
}: ProviderJobPreferencesSectionProps) => (
  <SetupSection
    title="Job Preferences"
    subtitle="Set working locations here, without another matching page."
    openRequest={request.openRequest}
  >
    {(isOpen) => (
      <ServicePanels
        {...request}
        capabilities={capabilities}
        isOpen={isOpen}
        deliveryLabel="Delivery & recovery"
        getMissingText={() => 'Apply for this service in My Services first.'}
      >
        {(capability, isShown) => (
          <WorkingAreas capability={capability} isShown={isShown} onSaved={onSaved} />
        )}
      </ServicePanels>
    )}
  </SetupSection>
);

interface WorkingAreasProps {
  capability: ServiceCapability;
  isShown: boolean;
  onSaved: () => Promise<void>;
}

/**
 * Uses only the id and type of the given capability and fetches the rest anew, so the form starts
 * from the current areas rather than from the page's copy.
 */
function WorkingAreas({ capability: { id, serviceType }, isShown, onSaved }: WorkingAreasProps) {
  async function load() {
    const { capabilities } = await getMyCapabilities();
    // Id and type must both match, so a record of the other service is never edited under this
    // panel.
    const found = capabilities.find((one) => one.id === id && one.serviceType === serviceType);
    // Rejecting turns a missing record into a load error. Returning undefined would leave the
    // section blank, because `LoadedSection` renders nothing for undefined data.
    return found ?? Promise.reject(new Error('This service does not belong to your account.'));
  }
  // Keyed by the application's id, and enabled only while the panel is shown.
  const service = useLoad(load, {
    key: id,
    enabled: isShown,
    fallbackMessage: 'Could not load working areas.',
  });
  return (
    <LoadedSection load={service} label="Loading job preferences">
      {(current) => (
        <AreasForm
          capability={current}
          onSent={(saved) => void service.updateOptimistically(() => saved)}
          onSaved={onSaved}
        />
      )}
    </LoadedSection>
  );
}

interface AreasFormProps extends Omit<WorkingAreasProps, 'isShown'> {
  onSent: (saved: ServiceCapability) => void;
}

/**
 * Edits the areas as one line of text and converts them to a list when saving. It is rendered only
 * once there is a capability, so its initial values are real ones.
 */
function AreasForm({ capability, onSent, onSaved }: AreasFormProps) {
  const { id, serviceType, jobNationwide, jobPostcodeAreas } = capability;
  const actions = usePageActions(onSaved);
  // The list ['B', 'CV'] becomes the text "B, CV", and a missing list becomes an empty field.
  const form = useForm({
    initialValues: { jobNationwide, areas: (jobPostcodeAreas ?? []).join(', ') },
    order: ['areas'],
  });
  const isNationwide = form.values.jobNationwide;

  function save() {
    // Nationwide sends an empty list and ignores the text, so invalid text left in the hidden
    // field can't block saving.
    const areas = isNationwide ? [] : parseAreas(form.values.areas);
    // Refuses a falsy result from `parseAreas` as well as an empty list. An empty list is valid
    // only with nationwide on, as otherwise the service would have no area at all.
    if (!areas || (!isNationwide && areas.length === 0)) {
      return actions.setError('Choose nationwide or enter UK postcode areas such as B, CV, WS.');
    }
    const send = async () => {
      // The saved record is handed up before the form is reset, since the initial values are
      // derived from that record. If the request fails, neither step runs and the user's input
      // stays.
      onSent(await updateJobMatching(id, { jobNationwide: isNationwide, jobPostcodeAreas: areas }));
      form.reset();
    };
    void actions.run('save', send, {
      successMessage: 'Working areas saved. Existing assigned jobs remain unchanged.',
      errorMessage: 'Could not save working areas.',
    });
  }

  return (
    <>
      <FormLockContext value={actions.busy}>
        <SwitchRow
          label="Available nationwide"
          value={isNationwide}
          onChange={(value) => form.set({ jobNationwide: value })}
        />
        {isNationwide ? null : (
          <FormField
            {...form.getFieldProps('areas')}
            label="UK postcode areas"
            placeholder="B, CV, WS"
            autoCapitalize="characters"
            maxLength={500}
          />
        )}
      </FormLockContext>
      <AppText kind="note">
        {serviceType === 'DELIVERY'
          ? 'New delivery jobs match the collection postcode area.'
          : 'Inspection work matches vehicle location.'}{' '}
        Existing accepted jobs are not removed.
      </AppText>
      <ActionResult {...actions} />
      <Button fullWidth label="Save job preferences" loading={actions.busy} onPress={save} />
    </>
  );
}
