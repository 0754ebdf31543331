/*
 * Compares up to three vehicles side by side. `slots` has three entries, `null` where empty, and
 * the index identifies a slot throughout: `Comparison` passes it to add or remove a vehicle, and
 * `pickerSlot` keeps it until the picker returns one. A vehicle from the route params fills the
 * first slot at the start. If the params change while the screen stays open, the new vehicle joins
 * the existing slots.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { LinearGradient } from 'expo-linear-gradient';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PublicInfoPage } from '@/navigation/layouts/PublicInfoPage';
import type { MainStackParamList } from '@/navigation/routeParams';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { EmptyState } from '@/ui/EmptyState';
import { PageHeading } from '@/ui/PageHeading';
import { Radius } from '@/ui/tokens';
import { useSheet } from '@/ui/useSheet';
import { Comparison } from './compare/Comparison';
import type { Slot } from './compare/compareRules';
import { VehiclePicker } from './compare/VehiclePicker';

export function CompareScreen() {
  const navigation = useNavigation();
  const initial = useRoute<RouteProp<MainStackParamList, 'Compare'>>().params?.initialListing;
  const [slots, setSlots] = useState<Slot[]>([initial ?? null, null, null]);
  // `openCount` is the picker's key, so a new count gives it fresh state.
  const picker = useSheet();
  const [pickerSlot, setPickerSlot] = useState(0);

  // Replaces one entry and keeps the others in place, so there are always three. Removing the
  // first vehicle of [a, b, null] gives [null, b, null]: b doesn't move up.
  const setSlot = (vehicle: Slot, slotIndex: number) =>
    setSlots((current) => current.map((other, index) => (index === slotIndex ? vehicle : other)));

  // A user may open another vehicle from here, and then return with it as `initialListing`.
  const [previousInitial, setPreviousInitial] = useState(initial);
  // This sets state during rendering, which React allows under a condition that ends. Storing
  // `initial` makes the condition false in the next render; without that, the screen would render
  // in a loop.
  if (initial && initial !== previousInitial) {
    setPreviousInitial(initial);
    // A vehicle that is already in a slot isn't added again. Otherwise it takes the first empty
    // slot: index 1 for [a, null, null]. If all are full, `indexOf` returns -1, which `Math.max`
    // raises to 0, so the first vehicle is replaced.
    if (!slots.some((vehicle) => vehicle?.id === initial.id))
      setSlot(initial, Math.max(0, slots.indexOf(null)));
  }

  // The picker returns only a vehicle, so the slot must be remembered here.
  function openPicker(slotIndex: number) {
    setPickerSlot(slotIndex);
    picker.open();
  }

  const count = slots.filter(Boolean).length;
  return (
    <PublicInfoPage breadcrumb="Compare Cars" navigation={navigation}>
      <View style={styles.top}>
        <LinearGradient colors={[Colors.accentAlpha14, Colors.accentAlpha03]} style={styles.hero}>
          <PageHeading
            eyebrow="SIDE-BY-SIDE COMPARISON"
            title="Compare Vehicles Head-to-Head"
            subtitle="Select up to three live listings and compare the key details in one clear desktop view."
          />
        </LinearGradient>
        <View style={styles.heading}>
          <AppText kind="caption" style={styles.eyebrow}>
            BUILD YOUR COMPARISON
          </AppText>
          <AppText kind="section">Choose the first vehicle, then add up to two more</AppText>
          <AppText kind="note" aria-live="polite">{`${count} of 3 selected`}</AppText>
        </View>
        <Comparison slots={slots} onAdd={openPicker} onRemove={(slotIndex) => setSlot(null, slotIndex)} />
      </View>
      {count === 0 ? (
        <EmptyState
          icon="git-compare-outline"
          title="Start with one vehicle"
          subtitle="Use the highlighted first slot above or the button below. Your existing listing search opens immediately, so there is no extra setup step."
          ctaLabel="Add first vehicle"
          onCtaPress={() => openPicker(0)}
        />
      ) : null}
      <VehiclePicker
        key={picker.openCount}
        visible={picker.visible}
        selectedIds={slots.flatMap((vehicle) => vehicle?.id ?? [])}
        onClose={picker.close}
        onPick={(vehicle) => {
          setSlot(vehicle, pickerSlot);
          picker.close();
        }}
      />
    </PublicInfoPage>
  );
}

const styles = StyleSheet.create({
  hero: { padding: 20, borderWidth: 1, borderColor: Colors.accentAlpha30, borderRadius: Radius.sheet },
  top: { gap: 16, marginTop: -12 },
  heading: { gap: 4 },
  eyebrow: { color: Colors.errorLight },
});
