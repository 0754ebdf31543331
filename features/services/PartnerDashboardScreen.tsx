/*
 * Shows the service setup of one business account as a scrolling page whose cards depend on the
 * `kind` from `useServiceSetup`. Requests to open a section come from the route's params or from
 * callbacks given to the service cards, and both pass through `open`, which stores them in
 * `request`. An effect then scrolls to the section once the data is there, while `getRequestProps`
 * hands the same request to the section component. The sections receive `load.reload` as
 * `onSaved`, so a save can bring the page up to date.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ScrollPage } from '@/navigation/layouts/ScrollPage';
import type { MainStackParamList } from '@/navigation/routeParams';
import { Button } from '@/ui/Button';
import { SideBySide } from '@/ui/SideBySide';
import { StatusNote } from '@/ui/StatusNote';
import { createScrollAnchors } from '@/ui/scrollAnchors';
import { ContractorServicesInline } from './provider/ContractorServicesInline';
import { DealerServices } from './provider/DealerServices';
import { NewBusinessCard } from './provider/NewBusinessCard';
import { PartnerAccountCard } from './provider/PartnerAccountCard';
import { ProviderBusinessPaymentsSection } from './provider/ProviderBusinessPaymentsSection';
import { ProviderDocumentsSection } from './provider/ProviderDocumentsSection';
import { ProviderJobPreferencesSection } from './provider/ProviderJobPreferencesSection';
import { StaffAccessNote } from './provider/StaffAccessNote';
import { useServiceSetup } from './provider/useServiceSetup';

/**
 * Two `NonNullable` layers are needed, since the route may have no params at all and its params
 * may lack `openSection`.
 */
type Section = NonNullable<NonNullable<MainStackParamList['PartnerDashboard']>['openSection']>;

/** The latest request to open a section. `count` distinguishes repeated requests. */
interface SectionRequest {
  section?: Section;
  selectedCapabilityId?: string;
  count: number;
}

export function PartnerDashboardScreen() {
  const navigation = useNavigation();
  const { openSection, capabilityId } =
    useRoute<RouteProp<MainStackParamList, 'PartnerDashboard'>>().params ?? {};
  const { account, services, kind, load } = useServiceSetup();
  // Created once per mounted screen by the state initializer. The refs and `reveal` thus keep
  // their identity between renders, and the scroll effect doesn't rerun because of them.
  const [{ page, row, reveal }] = useState(() => createScrollAnchors<Section>());
  // A count of 0 means that nothing has been requested yet, so real requests start at 1.
  const [request, setRequest] = useState<SectionRequest>({ count: 0 });
  const dealer = account.data?.dealerProfile;
  const myCapabilities = services.data;
  // The business and preferences rows render only with `myCapabilities`, inside a page body that
  // depends on `load`. Scrolling has to wait for both.
  const hasSections = load.data !== undefined && myCapabilities !== undefined;

  // Builds on the latest state, so two calls in a row count up correctly. Opening 'business' twice
  // from the start gives counts 1 and 2, and the new object triggers the scroll effect both times.
  const open = (section: Section, id?: string) =>
    setRequest(({ count }) => ({ section, selectedCapabilityId: id, count: count + 1 }));
  // `open` is a new function on each render. As a dependency of the effect below it would rerun
  // that effect after every render, and since it sets state, this would never settle.
  const openRequested = useEffectEvent(open);
  useEffect(() => {
    if (openSection) openRequested(openSection, capabilityId);
  }, [openSection, capabilityId]);
  // Depends on the whole `request` rather than on its section, so asking for the same section
  // again scrolls again. `hasSections` is a dependency so that a request made before loading ends
  // is carried out when the data arrives.
  useEffect(() => {
    if (hasSections && request.section) reveal(request.section);
  }, [reveal, hasSections, request]);

  // A section that isn't addressed gets 0. If the third request is for 'business', that section
  // gets 3 and 'preferences' gets 0. The id is passed whichever section was asked for, so it
  // concerns a section only while its `openRequest` is not 0.
  const getRequestProps = (section: Section) => ({
    openRequest: request.section === section ? request.count : 0,
    selectedCapabilityId: request.selectedCapabilityId,
  });
  const openJobs = (initialTab: 'open' | 'assigned') => navigation.navigate('ProviderJobs', { initialTab });

  // A change in `DealerServices` is merged over the current `dealerProfile`, which keeps the
  // profile's other fields, and is passed to `updateOptimistically` together with its `save`.
  return (
    <ScrollPage
      ref={page}
      eyebrow="BREVANTA"
      title="Service Setup"
      subtitle="One Velostra business account. Choose one or multiple services, including collection, delivery & recovery and vehicle inspections, under the same login. Each has its own insurance checks."
      load={load}
    >
      {() => (
        <View style={styles.sections}>
          {kind === 'private' ? null : (
            <Button
              fullWidth
              variant="outline"
              label="Provider Dashboard"
              onPress={() => navigation.navigate('ProviderOverview')}
            />
          )}
          {kind === 'private' ? <PartnerAccountCard hasBusiness={Boolean(dealer)} /> : null}
          {kind === 'newDealer' ? <NewBusinessCard onSaved={load.reload} /> : null}
          {kind === 'staff' ? <StaffAccessNote /> : null}
          {kind === 'dealer' && dealer ? (
            <DealerServices
              dealer={dealer}
              myCapabilities={myCapabilities}
              openRequest={getRequestProps('services').openRequest}
              onSwitch={(change, save) =>
                account.updateOptimistically(
                  (current) => ({ ...current, dealerProfile: { ...current.dealerProfile, ...change } }),
                  save,
                )
              }
              onSaved={load.reload}
              openBusiness={(id) => open('business', id)}
              openPreferences={(id) => open('preferences', id)}
            />
          ) : null}
          {kind === 'contractor' && myCapabilities ? (
            <>
              <StatusNote
                tone="planned"
                icon="information-circle-outline"
                text="Use your existing service-provider account. Your services, approvals and documents are retained. You do not need to become a dealer."
              />
              <ContractorServicesInline
                {...myCapabilities}
                openRequest={getRequestProps('services').openRequest}
                onSaved={load.reload}
                openBusiness={(id) => open('business', id)}
              />
              <SideBySide minWidth={150}>
                <Button variant="outline" label="Find jobs" onPress={() => openJobs('open')} />
                <Button variant="outline" label="My work" onPress={() => openJobs('assigned')} />
              </SideBySide>
            </>
          ) : null}
          {myCapabilities ? (
            <>
              <View ref={row('business')}>
                <ProviderBusinessPaymentsSection
                  {...getRequestProps('business')}
                  capabilities={myCapabilities.capabilities}
                  onSaved={load.reload}
                  dealer={kind === 'dealer' && dealer ? dealer : undefined}
                  stripeComplete={myCapabilities.stripeConnect.complete}
                  onVerifyDealer={() => navigation.navigate('DealerKYC')}
                />
              </View>
              <ProviderDocumentsSection capabilities={myCapabilities.capabilities} onSaved={load.reload} />
              <View ref={row('preferences')}>
                <ProviderJobPreferencesSection
                  {...getRequestProps('preferences')}
                  capabilities={myCapabilities.capabilities}
                  onSaved={load.reload}
                />
              </View>
            </>
          ) : null}
        </View>
      )}
    </ScrollPage>
  );
}

const styles = StyleSheet.create({ sections: { gap: 16 } });
