import { useEffect, useState } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { formatMileage } from '@/core/formats';
import { useLoad } from '@/core/loading/useLoad';
import { rethrowAs } from '@/core/requests/errorMessages';
import type { CarListing } from '@/data/listings/carListing';
import { searchListings } from '@/data/listings/listingsApi';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { ListRow } from '@/ui/ListRow';
import { Modal } from '@/ui/Modal';
import { Pressable } from '@/ui/Pressable';
import { pageColumn } from '@/ui/pageColumn';
import { RowsCard } from '@/ui/RowsCard';
import { SearchField } from '@/ui/SearchField';
import { getPhoto, getPriceWithLabel } from './compareRules';

const SEARCH_DELAY_MS = 350;
const MAX_RESULTS = 12;

interface VehiclePickerProps {
  visible: boolean;
  selectedIds: readonly string[];
  onPick: (vehicle: CarListing) => void;
  onClose: () => void;
}

async function findVehicles(search: string): Promise<CarListing[]> {
  const { listings } = await searchListings({ search, limit: MAX_RESULTS, strictErrors: true });
  return listings.filter(({ status }) => !status || status === 'ACTIVE');
}

export function VehiclePicker({ visible, onClose, ...results }: VehiclePickerProps) {
  const { top, bottom } = useSafeAreaInsets();
  const [input, setInput] = useState('');
  const [search, setSearch] = useState('');
  const query = input.trim();
  useEffect(() => {
    const timer = setTimeout(() => setSearch(query), query ? SEARCH_DELAY_MS : 0);
    return () => clearTimeout(timer);
  }, [query]);

  return (
    <Modal
      visible={visible}
      animationType="slide"
      onRequestClose={onClose}
      aria-label="Select Vehicle to Compare"
    >
      <View style={[styles.page, { paddingTop: top }]}>
        <View style={[pageColumn, styles.top]}>
          <View style={styles.heading}>
            <View style={styles.titles}>
              <AppText kind="section">Select Vehicle to Compare</AppText>
              <AppText kind="note">Search live Velostra listings</AppText>
            </View>
            <IconButton
              accessibilityLabel="Close vehicle selector"
              icon={<Ionicons name="close" size={22} color={Colors.textPrimary} />}
              onPress={onClose}
            />
          </View>
          <SearchField
            hasHiddenLabel={false}
            label="Search vehicles"
            placeholder="Search by make, model, or title..."
            value={input}
            onChangeText={setInput}
          />
        </View>
        <ScrollView
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={[pageColumn, styles.results, { paddingBottom: bottom + 20 }]}
        >
          <Results search={search} isTyping={query !== search} input={input} isOpen={visible} {...results} />
        </ScrollView>
      </View>
    </Modal>
  );
}

interface ResultsProps extends Pick<VehiclePickerProps, 'selectedIds' | 'onPick'> {
  search: string;
  isTyping: boolean;
  input: string;
  isOpen: boolean;
}

function Results({ search, isTyping, input, isOpen, selectedIds, onPick }: ResultsProps) {
  const load = useLoad(
    () => findVehicles(search).catch(rethrowAs('Unable to load listings. Please try again.')),
    { key: search, enabled: isOpen, on: 'mount' },
  );
  if (isTyping || load.loading || (load.error && load.busy)) {
    return (
      <View style={styles.loading}>
        <ActivityIndicator color={Colors.accent} />
        <AppText kind="note">Loading listings...</AppText>
      </View>
    );
  }
  if (load.error) return <ErrorBanner message={load.error} retryLabel="Retry" onRetry={load.refresh} />;
  if (!load.data?.length) {
    return (
      <AppText style={styles.empty}>
        {input ? `No listings found for “${input}”.` : 'No listings found.'}
      </AppText>
    );
  }
  return (
    <RowsCard>
      {load.data.map((vehicle) => (
        <Result
          key={vehicle.id}
          vehicle={vehicle}
          isSelected={selectedIds.includes(vehicle.id)}
          onPress={() => onPick(vehicle)}
        />
      ))}
    </RowsCard>
  );
}

interface ResultProps {
  vehicle: CarListing;
  isSelected: boolean;
  onPress: () => void;
}

function Result({ vehicle, isSelected, onPress }: ResultProps) {
  const { title, make, model, year, mileage } = vehicle;
  const name = title || `${make} ${model}`;
  const { amount, label } = getPriceWithLabel(vehicle);
  return (
    <Pressable
      role="button"
      aria-label={`Select ${name}`}
      disabled={isSelected}
      onPress={onPress}
      style={isSelected && styles.selected}
    >
      <ListRow
        photo={getPhoto(vehicle)}
        title={name}
        figure={amount}
        figureLabel={label}
        facts={[year ? `${year}` : null, mileage !== null && formatMileage(mileage)]}
        badge={isSelected ? { label: 'Selected', tone: 'over' } : undefined}
      />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.bgPrimary },
  top: { gap: 16, padding: 20 },
  heading: { flexDirection: 'row', alignItems: 'flex-start', gap: 12 },
  titles: { flex: 1, gap: 4 },
  results: { paddingHorizontal: 20 },
  loading: { alignItems: 'center', gap: 12, paddingVertical: 40 },
  empty: { paddingVertical: 24, textAlign: 'center' },
  selected: { opacity: 0.55 },
});
