/*
 * Shows the customers held by `useLeadActions` either as a board with one stage at a time or as a
 * filtered list. The component itself keeps the view state, that is the mode, stage and filter,
 * while the rows, the detail and the move sheet share one `actions` object. Opening a customer
 * sets `actions.openLead`, which fills the detail pane. Both sheets are siblings of the list and
 * detail, so they don't depend on which view is shown.
 */
import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { pluralize } from '@/core/formats';
import { ListPage } from '@/navigation/layouts/ListPage';
import { ListWithDetail } from '@/navigation/layouts/ListWithDetail';
import { AppText } from '@/ui/AppText';
import { Chips } from '@/ui/Chips';
import { Colors } from '@/ui/colors';
import { Skeleton } from '@/ui/Skeleton';
import { useSheet } from '@/ui/useSheet';
import { AddCustomerSheet } from './customers/AddCustomerSheet';
import { CustomersHeader, type CustomerViewMode } from './customers/CustomersHeader';
import { LeadBoardCard } from './customers/LeadBoardCard';
import { LeadDetail } from './customers/LeadDetail';
import { LeadListRow } from './customers/LeadListRow';
import { filterLeads, type LeadFilter, leadFilters, leadStages } from './customers/leadRules';
import { MoveSheet } from './customers/MoveSheet';
import { useLeadActions } from './customers/useLeadActions';

/**
 * Filters without an entry get `undefined` and so no dot colour.
 */
const filterDotColors: Partial<Record<LeadFilter, string>> = { Hot: Colors.accent, Warm: Colors.warning };

/** Narrower screens only have the board view. */
const WIDE_SCREEN_WIDTH = 640;

/** A dealership's customers, as a board of pipeline stages or as a list. */
export function DealerLeadsScreen() {
  // The limit itself counts as wide: 640 is wide and 639 isn't.
  const isWide = useWindowDimensions().width >= WIDE_SCREEN_WIDTH;
  const actions = useLeadActions();
  const addSheet = useSheet();
  const [mode, setMode] = useState<CustomerViewMode>('board');
  // Holds the whole stage entry. It can be undefined, as the `find` in `onChoose` may come up
  // empty, which is why it is read with `?.` below.
  const [stage, setStage] = useState(leadStages[0]);
  const [filter, setFilter] = useState<LeadFilter>('All');
  // Splits off `data` and `error`, because `pageProps` passes on a reworded error and the
  // customers go to the header and rows.
  const { data, error, ...load } = actions.load;
  const leads = data?.leads ?? [];
  // `mode` itself stays untouched on a narrow screen, so a user who chose the list gets it back
  // when the window widens again.
  const visibleMode = isWide ? mode : 'board';

  // Props shared by both views. With data loaded, an error keeps its own message; with none, it
  // becomes 'Customers unavailable', as there is nothing else to show.
  const pageProps = {
    margin: 16,
    eyebrow: 'ENQUIRIES, OFFERS AND BUYER FOLLOW-UP',
    title: 'Customers',
    load: { ...load, error: error && (data ? error : 'Customers unavailable') },
    // The parameter needs its type here, since an object built outside the JSX gives TypeScript
    // nothing to infer it from.
    keyExtractor: ({ id }: { id: string }) => id,
    header: (
      <CustomersHeader
        customers={data}
        isWide={isWide}
        mode={visibleMode}
        onChangeMode={setMode}
        onAdd={addSheet.open}
      />
    ),
    skeleton: (
      <View aria-label="Loading" style={styles.skeleton}>
        {[1, 2, 3, 4].map((index) => (
          <Skeleton key={index} w="100%" h={84} r={20} />
        ))}
      </View>
    ),
  };

  // The different keys make React mount a new `ListPage` on a change of mode instead of reusing
  // the old one with its state. The board takes the customers of the chosen stage and ignores the
  // filter, while the list applies the filter and ignores the stage.
  return (
    <>
      <ListWithDetail
        onBack={actions.close}
        detail={actions.openLead ? <LeadDetail lead={actions.openLead} actions={actions} /> : null}
      >
        {visibleMode === 'board' ? (
          <ListPage
            {...pageProps}
            key="board"
            cards
            items={leads.filter(({ status }) => status === stage?.status)}
            renderRow={(lead) => <LeadBoardCard lead={lead} actions={actions} />}
            loadedHeader={
              <View style={styles.stages}>
                <Chips
                  wrap
                  label="Stage"
                  chips={leadStages.map(({ status, label }) => {
                    // Counted over all customers and not over the visible rows, so each chip shows
                    // its total whichever stage is chosen. With three customers the visible label
                    // ends in a bare 3, while the accessibility label also says what is counted.
                    const count = leads.filter((lead) => lead.status === status).length;
                    return {
                      id: status,
                      label: `${label} ${count}`,
                      accessibilityLabel: `${label}, ${pluralize(count, 'customer')}`,
                    };
                  })}
                  chosen={stage?.status ?? 'NEW'}
                  onChoose={(status) => setStage(leadStages.find((one) => one.status === status))}
                />
                <AppText kind="note">{stage?.hint}</AppText>
              </View>
            }
            empty={{ icon: 'people-outline', title: 'EMPTY' }}
          />
        ) : (
          <ListPage
            {...pageProps}
            key="list"
            items={filterLeads(leads, filter)}
            renderRow={(lead) => <LeadListRow lead={lead} onPress={() => actions.open(lead)} />}
            loadedHeader={
              <Chips
                margin={16}
                label="Filter"
                chips={leadFilters.map((id) => ({
                  id,
                  label: `${id} ${filterLeads(leads, id).length}`,
                  dot: filterDotColors[id],
                }))}
                chosen={filter}
                onChoose={setFilter}
              />
            }
            empty={{
              icon: 'people-outline',
              title:
                filter === 'All'
                  ? 'No customer enquiries yet'
                  : `No ${filter.toLowerCase()} customer enquiries`,
              subtitle: 'Buyer enquiries on your listings will show up here.',
            }}
          />
        )}
      </ListWithDetail>
      <MoveSheet actions={actions} />
      <AddCustomerSheet
        visible={addSheet.visible}
        onClose={addSheet.close}
        staffOptions={actions.staffOptions}
        onCreated={actions.addLead}
      />
    </>
  );
}

const styles = StyleSheet.create({
  skeleton: { gap: 12 },
  stages: { gap: 8 },
});
