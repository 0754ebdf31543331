import { type ComponentProps, useDeferredValue, useEffect, useRef, useState } from 'react';
import { ScrollView, type ScrollViewInstance, StyleSheet, View } from 'react-native';
import { pluralize } from '@/core/formats';
import { useLoad } from '@/core/loading/useLoad';
import { getMakeCounts, getVehicleSearchOptions } from '@/data/listings/listingsApi';
import { moreFiltersCount } from '@/features/browse/search/searchFilters';
import { AppText } from '@/ui/AppText';
import { BottomSheet } from '@/ui/BottomSheet';
import { CollapsibleHeading } from '@/ui/CollapsibleHeading';
import { Colors } from '@/ui/colors';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { PrimaryCTA } from '@/ui/PrimaryCTA';
import { TextLink } from '@/ui/TextLink';
import { type FiltersProps, MainFilters } from './MainFilters';
import { MoreFilters } from './MoreFilters';
import { VehicleFilter } from './VehicleFilter';

interface FilterSheetProps extends FiltersProps {
  visible: boolean;
  onClose: () => void;
  resetFilters: () => void;
  /** The number of matching vehicles. `null` while loading, `undefined` if unknown. */
  total: number | null | undefined;
}

function formatTotal(total: number | null | undefined): string {
  if (total === undefined) return '';
  return total === null ? 'Loading vehicles…' : pluralize(total, 'vehicle');
}

/** Changed filters apply immediately: the results behind the sheet reload. */
export function FilterSheet({
  visible,
  onClose,
  filters,
  changeFilters,
  resetFilters,
  total,
}: FilterSheetProps) {
  const options = useLoad(getVehicleSearchOptions, { on: 'mount' });
  const counts = useLoad(getMakeCounts, { on: 'mount' });
  const [isMoreOpen, setIsMoreOpen] = useState(false);

  function viewResults() {
    changeFilters({ quickFilter: 'custom' });
    onClose();
  }

  return (
    <BottomSheet
      avoidKeyboard
      fillHeight
      aria-label="Filter cars"
      visible={visible}
      onClose={onClose}
      footer={
        <View style={styles.footer}>
          <AppText kind="rowTitle" aria-live="polite" style={styles.total}>
            {formatTotal(total)}
          </AppText>
          <PrimaryCTA hasChamfer label="VIEW RESULTS" onPress={viewResults} style={styles.action} />
        </View>
      }
    >
      <View style={styles.header}>
        <IconButton
          accessibilityLabel="Close"
          onPress={onClose}
          icon={<Ionicons name="close" size={22} color={Colors.textPrimary} />}
        />
        <AppText kind="section" style={styles.title}>
          Filter cars
        </AppText>
        <TextLink role="button" label="Reset" onPress={resetFilters} />
      </View>
      <Filters
        filters={filters}
        changeFilters={changeFilters}
        options={options.data ?? []}
        counts={counts.data ?? {}}
        isMoreOpen={isMoreOpen}
        onToggleMore={() => setIsMoreOpen(!isMoreOpen)}
      />
    </BottomSheet>
  );
}

interface AllFiltersProps extends ComponentProps<typeof VehicleFilter> {
  isMoreOpen: boolean;
  onToggleMore: () => void;
}

function Filters({ isMoreOpen, onToggleMore, ...vehicleFilterProps }: AllFiltersProps) {
  const { filters, changeFilters } = vehicleFilterProps;
  const moreCount = moreFiltersCount(filters);
  // Render the make, model and variant first. The other filters contain many chips.
  const isReady = useDeferredValue(true, false);

  const scroller = useRef<ScrollViewInstance>(null);
  const moreTop = useRef(0);
  // `MoreFilters` opens at the end of the sheet, so scroll to it.
  useEffect(() => {
    if (isMoreOpen) scroller.current?.scrollTo({ y: moreTop.current, animated: true });
  }, [isMoreOpen]);

  return (
    <ScrollView ref={scroller} keyboardShouldPersistTaps="handled" style={styles.scroller}>
      <AppText kind="note" style={styles.intro}>
        Choose the details that matter. More options are available below.
      </AppText>
      <VehicleFilter {...vehicleFilterProps} />
      {isReady ? (
        <>
          <MainFilters filters={filters} changeFilters={changeFilters} />
          <CollapsibleHeading
            title={moreCount > 0 ? `More filters (${moreCount} active)` : 'More filters'}
            note="Exterior grade, condition, insurance history and specs"
            isOpen={isMoreOpen}
            aria-label={`More filters, ${moreCount} active`}
            onLayout={({ nativeEvent }) => {
              moreTop.current = nativeEvent.layout.y;
            }}
            onPress={onToggleMore}
            style={styles.more}
          />
          {isMoreOpen ? <MoreFilters filters={filters} changeFilters={changeFilters} /> : null}
        </>
      ) : null}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: 8, marginLeft: -12 },
  title: { flex: 1 },
  // Lets rows of chips scroll sideways to the edges of the sheet.
  scroller: { flex: 1, marginHorizontal: -22, paddingHorizontal: 22 },
  intro: { paddingTop: 4, paddingBottom: 16 },
  more: { paddingVertical: 16, borderTopWidth: 1, borderTopColor: Colors.border },
  footer: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
  total: { flexGrow: 1 },
  action: { flexGrow: 2, flexBasis: 170, width: 'auto', paddingHorizontal: 12, paddingVertical: 16 },
});
