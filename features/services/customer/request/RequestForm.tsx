/*
 * Lets a customer request quotes for transport or an inspection, with `serviceType` choosing the
 * fields and limits. Starting values are restored from a saved draft and the route parameters,
 * edited through `useForm` and serialized for `useRequestDraft`. On submit the values are
 * validated, converted to a job and sent through the draft hook. If the form is still in the
 * navigation stack, it is then replaced by the new job or the job list.
 */
import { StackActions, useNavigation, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import { useForm } from '@/core/loading/useForm';
import { createServiceJob } from '@/data/services/servicesApi';
import { alert } from '@/platform/dialog';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { FormField } from '@/ui/FormField';
import { FormLockContext } from '@/ui/formLock';
import { serviceRequestError, toNewServiceJob } from './newServiceJob';
import { RequestedTimeCard } from './RequestedTimeCard';
import { useRequestDraft } from './requestDraft';
import {
  emptyVehicle,
  getMaxLengths,
  inspectionKinds,
  MAX_VEHICLES,
  type RequestedVehicle,
  restoreServiceRequest,
  type ServiceRequestParams,
  serializeServiceRequest,
  transportKinds,
} from './requestFormRules';
import { SelfCollectCard } from './SelfCollectCard';
import { ServiceKindCard } from './ServiceKindCard';
import { VehicleFields } from './VehicleFields';

interface RequestFormProps {
  /**
   * Also holds the optional `purchase`, whose listing id is sent with the job.
   */
  params: ServiceRequestParams;
  /**
   * The key under which the draft hook keeps this form's text.
   */
  storageKey: string;
  /**
   * The serialized text to start from, or null if there is none.
   */
  draft: string | null;
}

export function RequestForm({ params, storageKey, draft }: RequestFormProps) {
  const { serviceType, purchase } = params;
  const isDelivery = serviceType === 'DELIVERY';
  const navigation = useNavigation();
  // Identifies this screen in the stack, so `submit` can find it again after the request.
  const { key: routeKey } = useRoute();
  // The initializer runs on the first render only, so a later change of `draft` or `params`
  // doesn't overwrite what was typed. It is state because another form's draft can supply new
  // starting values.
  const [start, setStart] = useState(() => restoreServiceRequest(draft, params));
  const form = useForm({ initialValues: start });
  const { values, set } = form;
  const { vehicles, transportKind } = values;
  // Receives the current values as text on each render, and also wraps the sending of the job in
  // `submit`.
  const savedDraft = useRequestDraft({
    key: storageKey,
    text: serializeServiceRequest(values),
    isChanged: form.isChanged,
    // With null text the form falls back to its original `params`, including their kind.
    onOtherFormChange(text) {
      // The kind that was chosen in the other form overrides the one that this form was opened with.
      setStart(restoreServiceRequest(text, text ? { ...params, kind: undefined } : params));
      form.reset();
    },
  });
  // `busy` locks the form through `FormLockContext` and shows the loading state on the submit
  // button.
  const posting = useAction({
    title: 'Could not post job',
    fallbackMessage: 'Please try again.',
    // With a `reload`, `useAction` explains after a lost response that the request may have gone through.
    reload: () => {},
  });
  // The limits depend on the service type, and their keys are the field names that `text` accepts.
  const limits = getMaxLengths(serviceType);

  // Validates, sends and then navigates, in that order.
  async function submit() {
    const error = serviceRequestError(serviceType, values);
    // Stops before `posting.run`, so invalid input sends nothing and doesn't make the form busy.
    if (error) return alert(error);
    await posting.run(async () => {
      // `listingId` is undefined for a request that didn't start from a purchase.
      const job = toNewServiceJob(serviceType, values, purchase?.listingId);
      const jobId = await savedDraft.send(() => createServiceJob(job));
      // Read after the request has finished, as the customer may have navigated in the meantime.
      const stack = navigation.getState();
      // If this form has left the stack, nothing is replaced and the customer stays where they
      // are. The job has been sent all the same.
      if (!stack?.routes.some(({ key }) => key === routeKey)) return;
      // Without a job id there is no detail screen to open, so the list of jobs is shown instead.
      const action = jobId
        ? StackActions.replace('CustomerServiceJobDetail', { jobId })
        : StackActions.replace('CustomerServiceJobs');
      // Replaces this form, even if another screen has been opened above it.
      navigation.dispatch({ ...action, source: routeKey, target: stack.key });
    });
  }

  // Vehicles have no id, so the position identifies them. With three vehicles, position 1 merges
  // the changes into the second and keeps the other two objects as they are.
  const changeVehicle = (position: number, changes: Partial<RequestedVehicle>) =>
    set({
      vehicles: vehicles.map((vehicle, index) => (index === position ? { ...vehicle, ...changes } : vehicle)),
    });

  // Bundles the length limit and the form's props for one text field, so that a field needs only
  // its name and its own presentation.
  const text = (name: keyof typeof limits) => ({ maxLength: limits[name], ...form.getFieldProps(name) });

  // Choosing 'self' for transport replaces the remaining fields and the submit button with
  // `SelfCollectCard`, so that kind can't be posted from here. The check for `isDelivery` keeps a
  // transport kind from affecting an inspection. The last vehicle has no remove handler, so at
  // least one remains, and the add button disappears at `MAX_VEHICLES`. As keys are positions,
  // removing the first of three vehicles leaves keys 0 and 1, which then show the former second
  // and third.
  return (
    <FormLockContext value={posting.busy}>
      {isDelivery ? (
        <ServiceKindCard
          title="Choose transport type"
          kinds={transportKinds}
          chosen={transportKind}
          onChoose={(kind) => set({ transportKind: kind })}
        />
      ) : (
        <ServiceKindCard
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
            <AppText kind="note">
              {isDelivery
                ? `Vehicles (${vehicles.length}/12). All vehicles must travel on the same route.`
                : `Vehicles (${vehicles.length}/12). Same location, one quote and completion outcome. Use separate requests for individual outcomes.`}
            </AppText>
            {vehicles.map((vehicle, position) => (
              <VehicleFields
                // biome-ignore lint/suspicious/noArrayIndexKey: vehicles have no id.
                key={position}
                vehicle={vehicle}
                number={position + 1}
                onChange={(changes) => changeVehicle(position, changes)}
                onRemove={
                  vehicles.length > 1
                    ? () => set({ vehicles: vehicles.filter((_, index) => index !== position) })
                    : undefined
                }
              />
            ))}
            {vehicles.length < MAX_VEHICLES ? (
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
                <AppText kind="note">
                  Describe non-running vehicles, keys, tyres and access restrictions in the vehicle notes.
                </AppText>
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
          <RequestedTimeCard asap={values.asap} requestedFor={values.requestedFor} onChange={set} />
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
    </FormLockContext>
  );
}

const styles = StyleSheet.create({ vehicles: { gap: 12 }, details: { minHeight: 96 } });
