import { StackActions, useNavigation, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import { useForm } from '@/core/loading/useForm';
import { createServiceJob } from '@/data/services/servicesApi';
import { alert } from '@/platform/dialog';
import { Button } from '@/ui/Button';
import { FormField } from '@/ui/FormField';
import { FormLock } from '@/ui/formLock';
import { Words } from '@/ui/Words';
import { KindCard } from './KindCard';
import { newJob, requestFault } from './newJob';
import { useDraft } from './requestDraft';
import {
  draftText,
  emptyVehicle,
  inspectionKinds,
  limitsFor,
  MOST_VEHICLES,
  type RequestedVehicle,
  type RequestParams,
  restoreRequest,
  transportKinds,
} from './requestForm';
import { SelfCollectCard } from './SelfCollectCard';
import { TimeCard } from './TimeCard';
import { VehicleFields } from './VehicleFields';

interface RequestFormProps {
  params: RequestParams;
  /** Where the draft is kept. */
  storedAs: string;
  /** What the person has left there. */
  draft: string | null;
}

/** Asks providers for their quotes. What is typed is kept until it has been sent. */
export function RequestForm({ params, storedAs, draft }: RequestFormProps) {
  const { serviceType, purchase } = params;
  const isDelivery = serviceType === 'DELIVERY';
  const navigation = useNavigation();
  const { key: source } = useRoute();
  const [start, setStart] = useState(() => restoreRequest(draft, params));
  const form = useForm({ start });
  const { values, set } = form;
  const { vehicles, transportKind } = values;
  const kept = useDraft({
    key: storedAs,
    text: draftText(values),
    isChanged: form.isChanged,
    onOther(text) {
      // What was chosen since counts for more than what this page was opened for.
      setStart(restoreRequest(text, text ? { ...params, kind: undefined } : params));
      form.reset();
    },
  });
  const posting = useAction({
    title: 'Could not post job',
    failure: 'Please try again.',
    // There is nothing to load, but so a request without an answer is told as one that may have arrived.
    reload: () => {},
  });
  const limits = limitsFor(serviceType);

  async function submit() {
    const fault = requestFault(serviceType, values);
    if (fault) return alert(fault);
    await posting.run(async () => {
      const job = newJob(serviceType, values, purchase?.listingId);
      const jobId = await kept.send(() => createServiceJob(job));
      const stack = navigation.getState();
      if (!stack?.routes.some(({ key }) => key === source)) return;
      const opening = jobId
        ? StackActions.replace('CustomerServiceJobDetail', { jobId })
        : StackActions.replace('CustomerServiceJobs');
      // Where the form lies, though another page may have been opened above it.
      navigation.dispatch({ ...opening, source, target: stack.key });
    });
  }

  const changeVehicle = (place: number, changes: Partial<RequestedVehicle>) =>
    set({
      vehicles: vehicles.map((vehicle, index) => (index === place ? { ...vehicle, ...changes } : vehicle)),
    });

  const text = (name: keyof typeof limits) => ({ maxLength: limits[name], ...form.text(name) });

  return (
    <FormLock value={posting.busy}>
      {isDelivery ? (
        <KindCard
          title="Choose transport type"
          kinds={transportKinds}
          chosen={transportKind}
          onChoose={(kind) => set({ transportKind: kind })}
        />
      ) : (
        <KindCard
          title="Inspection type"
          kinds={inspectionKinds}
          chosen={values.inspectionKind}
          onChoose={(kind) => set({ inspectionKind: kind })}
        />
      )}
      {isDelivery && transportKind === 'self' ? (
        <SelfCollectCard hasVehicle={purchase !== undefined} />
      ) : (
        <>
          <FormField
            label="Request title (optional)"
            placeholder="Leave blank for automatic title"
            autoCorrect
            {...text('title')}
          />
          <View style={styles.vehicles}>
            <Words kind="note">
              {isDelivery
                ? `Vehicles (${vehicles.length}/12). All vehicles must travel on the same route.`
                : `Vehicles (${vehicles.length}/12). Same location, one quote and completion outcome. Use separate requests for individual outcomes.`}
            </Words>
            {vehicles.map((vehicle, place) => (
              <VehicleFields
                // biome-ignore lint/suspicious/noArrayIndexKey: a vehicle has nothing else that stays.
                key={place}
                vehicle={vehicle}
                number={place + 1}
                onChange={(changes) => changeVehicle(place, changes)}
                onRemove={
                  vehicles.length > 1
                    ? () => set({ vehicles: vehicles.filter((_, index) => index !== place) })
                    : undefined
                }
              />
            ))}
            {vehicles.length < MOST_VEHICLES ? (
              <Button
                fullWidth
                variant="outline"
                label="+ Add another vehicle"
                onPress={() => set({ vehicles: [...vehicles, emptyVehicle()] })}
              />
            ) : null}
          </View>
          {isDelivery ? (
            <>
              <FormField
                label="Collection postcode *"
                placeholder="LS1 1UR"
                autoCapitalize="characters"
                {...text('pickup')}
              />
              <FormField
                label="Collection address (optional)"
                placeholder="Shared with the chosen provider"
                {...text('pickupAddress')}
              />
              <FormField
                label="Delivery postcode *"
                placeholder="HG1 2AE"
                autoCapitalize="characters"
                {...text('destination')}
              />
              <FormField
                label="Delivery address (optional)"
                placeholder="Shared with the chosen provider"
                {...text('deliveryAddress')}
              />
              {transportKind === 'recovery' ? (
                <Words kind="note">
                  Describe non-running vehicles, keys, tyres and access restrictions in the vehicle notes.
                </Words>
              ) : null}
            </>
          ) : (
            <>
              <FormField
                label="Inspection postcode *"
                placeholder="LS1 1UR"
                autoCapitalize="characters"
                {...text('destination')}
              />
              <FormField
                label="Inspection address"
                placeholder="Optional location details"
                {...text('address')}
              />
            </>
          )}
          <TimeCard asap={values.asap} requestedFor={values.requestedFor} onChange={set} />
          <FormField
            multiline
            label={isDelivery ? 'Additional details' : 'Requested scope and report requirements'}
            placeholder="Condition, availability and special instructions"
            {...text('description')}
            style={styles.details}
          />
          <Button fullWidth size="lg" label="Request quotes" loading={posting.busy} onPress={submit} />
        </>
      )}
    </FormLock>
  );
}

const styles = StyleSheet.create({ vehicles: { gap: 12 }, details: { minHeight: 96 } });
