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

type Section = NonNullable<NonNullable<MainStackParamList['PartnerDashboard']>['openSection']>;

/** The section that is to open, on one of the services. */
interface Asked {
  section?: Section;
  selectedCapabilityId?: string;
  turn: number;
}

/** Where a business sets itself up to provide services. */
export function PartnerDashboardScreen() {
  const navigation = useNavigation();
  const { openSection, capabilityId } =
    useRoute<RouteProp<MainStackParamList, 'PartnerDashboard'>>().params ?? {};
  const { account, services, kind, load } = useServiceSetup();
  const [{ page, row, reveal }] = useState(() => createScrollAnchors<Section>());
  const [asked, setAsked] = useState<Asked>({ turn: 0 });
  const dealer = account.data?.dealerProfile;
  const own = services.data;
  const hasSections = load.data !== undefined && own !== undefined;

  const open = (section: Section, id?: string) =>
    setAsked(({ turn }) => ({ section, selectedCapabilityId: id, turn: turn + 1 }));
  const openAsked = useEffectEvent(open);
  useEffect(() => {
    if (openSection) openAsked(openSection, capabilityId);
  }, [openSection, capabilityId]);
  useEffect(() => {
    if (hasSections && asked.section) reveal(asked.section);
  }, [reveal, hasSections, asked]);

  const requestFor = (section: Section) => ({
    openRequest: asked.section === section ? asked.turn : 0,
    selectedCapabilityId: asked.selectedCapabilityId,
  });
  const openJobs = (initialTab: 'open' | 'assigned') => navigation.navigate('ProviderJobs', { initialTab });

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
              own={own}
              openRequest={requestFor('services').openRequest}
              onSwitch={(change, save) =>
                account.change(
                  (before) => ({ ...before, dealerProfile: { ...before.dealerProfile, ...change } }),
                  save,
                )
              }
              onSaved={load.reload}
              openBusiness={(id) => open('business', id)}
              openPreferences={(id) => open('preferences', id)}
            />
          ) : null}
          {kind === 'contractor' && own ? (
            <>
              <StatusNote
                tone="planned"
                icon="information-circle-outline"
                text="Use your existing service-provider account. Your services, approvals and documents are retained. You do not need to become a dealer."
              />
              <ContractorServicesInline
                {...own}
                openRequest={requestFor('services').openRequest}
                onSaved={load.reload}
                openBusiness={(id) => open('business', id)}
              />
              <SideBySide least={150}>
                <Button variant="outline" label="Find jobs" onPress={() => openJobs('open')} />
                <Button variant="outline" label="My work" onPress={() => openJobs('assigned')} />
              </SideBySide>
            </>
          ) : null}
          {own ? (
            <>
              <View ref={row('business')}>
                <ProviderBusinessPaymentsSection
                  {...requestFor('business')}
                  capabilities={own.capabilities}
                  onSaved={load.reload}
                  dealer={kind === 'dealer' && dealer ? dealer : undefined}
                  stripeComplete={own.stripeConnect.complete}
                  onVerifyDealer={() => navigation.navigate('DealerKYC')}
                />
              </View>
              <ProviderDocumentsSection capabilities={own.capabilities} onSaved={load.reload} />
              <View ref={row('preferences')}>
                <ProviderJobPreferencesSection
                  {...requestFor('preferences')}
                  capabilities={own.capabilities}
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
