// Maps 2,000 listings and lists them all, as a search without filters might: what the measurement scrolls through.
import { registerRootComponent } from 'expo';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { mapApiListingToCarListing } from '@/data/listings/carListing';
import { HorizontalVehicleCard } from '@/features/browse/search/results/HorizontalVehicleCard';
import { Colors } from '@/ui/colors';
import { ListFrame } from '@/ui/ListFrame';

/**
 * Repeats every eight listings: listing 9 takes index 1, so it becomes "BMW number 9" at a price
 * of 1617.
 */
const makes = ['Audi', 'BMW', 'Ford', 'Kia', 'Nissan', 'Skoda', 'Toyota', 'Vauxhall'];

/** As full as the server sends it. */
const sent = Array.from({ length: 2000 }, (_, index) => ({
  id: `listing-${index}`,
  title: `${makes[index % makes.length]} number ${index}`,
  make: makes[index % makes.length],
  model: `Model ${index % 40}`,
  variant: 'SE',
  year: 2008 + (index % 18),
  price: String(1500 + index * 13),
  mileage: 4000 + index * 50,
  fuelType: index % 3 ? 'PETROL' : 'DIESEL',
  transmission: index % 2 ? 'MANUAL' : 'AUTOMATIC',
  bodyType: 'HATCHBACK',
  color: 'Blue',
  location: 'Harrogate',
  latitude: 53.99,
  longitude: -1.54,
  images: Array.from({ length: 6 }, (_, picture) => `https://pictures.invalid/${index}/${picture}.jpg`),
  features: ['Air conditioning', 'Parking sensors', 'Heated seats', 'Cruise control'],
  description: 'One careful owner, a full service history and two keys. '.repeat(8),
  motHistory: Array.from({ length: 8 }, (_, test) => ({ date: `20${10 + test}-05-01`, result: 'PASSED' })),
  seller: {
    id: `seller-${index % 90}`,
    firstName: 'Ruth',
    lastName: 'Ashworth',
    dealerProfile: { companyName: 'Ashworth Motors', isVerified: true },
    sellerProfile: {
      totalSales: 31,
      reviews: [{ id: `review-${index}`, rating: 5, createdAt: '2025-05-01T09:00:00Z' }],
    },
  },
}));

/**
 * The mapping runs while the module loads, before anything is registered, so its time stays
 * separate from that of rendering.
 */
const start = performance.now();
const cars = sent.map(mapApiListingToCarListing);
performance.measure('mapping', { start });

/**
 * Describes a load that has already finished, so the list has its cars from the first render.
 * Being declared outside the component, it stays the same object in each render.
 */
const load = { loading: false, refreshing: false, error: null, refresh: async () => {} };

/**
 * One shared function keeps `onPress` identical for all cards; an inline one would be a new prop
 * each time a row renders.
 */
const ignore = () => {};

function Row({ car }) {
  useEffect(() => {
    // Only the row of the first car sets the mark. The effect runs once React has committed the
    // row; the animation frame and the timeout then push the mark past the work of the next frame,
    // so that it comes close to when the rows can be seen.
    if (car === cars[0]) requestAnimationFrame(() => setTimeout(() => performance.mark('firstRows')));
  }, [car]);
  return (
    <View testID="row">
      <HorizontalVehicleCard listing={car} onPress={ignore} />
    </View>
  );
}

// Set right before registration, as the starting point against which `firstRows` can be compared.
performance.mark('listing');
registerRootComponent(() => (
  <View style={styles.page}>
    <ListFrame
      testID="list"
      load={load}
      items={cars}
      keyOf={(car) => car.id}
      renderRow={(car) => <Row car={car} />}
      empty={{ icon: 'car', title: 'No cars' }}
      skeleton={<View />}
    />
  </View>
));

/**
 * The fixed height of one viewport bounds the list, so that it can scroll within the page.
 */
const styles = StyleSheet.create({
  page: { height: '100vh', backgroundColor: Colors.bgPrimary },
});
