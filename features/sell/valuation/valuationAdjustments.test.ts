/*
 * Tests how a vehicle's details change its valuation. The first table checks the combined factor
 * for a profile, and the later tests check the prices derived from it, including their rounding
 * and the lower limit.
 */
import {
  applyVehicleValuationAdjustments,
  type VehicleProfile,
  vehicleSpecificationAdjustmentFactor,
} from './valuationAdjustments';

// Expected factors are written as products to show what each detail contributes: category A and
// poor condition give 0.25 × 0.84 = 0.21. Details may differ in case or be numbers written as
// text. Two leather features and a sat nav give 1.006 but seven features 1.018, so the bonus isn't
// a fixed amount per entry.
test.each<[VehicleProfile, number]>([
  [{}, 1],
  [{ condition: 'EXCELLENT', serviceHistory: 'Full Main Dealer' }, 1.03 * 1.02],
  [{ condition: 'GOOD', serviceHistory: 'None', owners: '5+' }, 0.96 * 0.96],
  [{ condition: 'Poor', exteriorGrade: 5, numberOfKeys: 1 }, 0.84 * 0.9 * 0.985],
  [{ exteriorGrade: 1, owners: '3', numberOfKeys: 2, seats: '5', doors: 4 }, 1],
  // `ulezCompliant` takes precedence over the Euro standard.
  [{ ulezCompliant: false, euroStandard: 'EURO_6D' }, 0.96],
  [{ ulezCompliant: null, euroStandard: 'EURO_6D' }, 1.01],
  [{ transmission: 'SEMI_AUTOMATIC', fuelType: 'PETROL_PLUGIN_HYBRID' }, 1.03 * 1.01],
  [{ transmission: 'Manual', fuelType: 'DIESEL_HYBRID' }, 0.98 * 1.0075],
  [{ fuelType: 'DIESEL', doors: '5', seats: 7 }, 0.995 * 1.004 * 1.008],
  [{ variant: 'C220 AMG Line' }, 1.01],
  [{ variant: 'M Sport Competition' }, 1.02],
  [{ variant: ' m sport ' }, 1.01],
  [{ features: ['Leather seats', 'Leather steering wheel', 'Sat Nav'] }, 1.006],
  [
    {
      features: [
        'Panoramic roof',
        'Leather',
        'Heated seats',
        '360 camera',
        'Sat nav',
        'Apple CarPlay',
        'Parking sensors',
      ],
    },
    1.018,
  ],
  [{ writeOffCategory: 'CAT_A', condition: 'POOR' }, 0.25 * 0.84],
  [
    { writeOffCategory: 'CAT_A', condition: 'POOR', isImported: true, owners: '5+', serviceHistory: 'NONE' },
    0.18,
  ],
])('a vehicle with %j has the adjustment factor %d', (profile, factor) => {
  // Compared with a tolerance, as multiplying decimals leaves small floating-point differences.
  expect(vehicleSpecificationAdjustmentFactor(profile)).toBeCloseTo(factor, 6);
});

const quote = {
  low: 12_000,
  mid: 13_200,
  high: 14_400,
  confidence: 'HIGH',
  explanation: 'Found.',
  auction: { marketValue: 12_000 },
  retail: { suggestedAsking: 14_400 },
};

// For `EXCELLENT`, 12,000 × 1.03 = 12,360 is rounded to 12,400. The other prices follow from the
// rounded value: 70% is the opening bid of 8,680, 95% is 11,780 and becomes a reserve of 11,800,
// and 120% is the asking price of 14,880.
test.each([
  [{ condition: 'EXCELLENT' }, { marketValue: 12_400, openingBid: 8680, suggestedReserve: 11_800 }, 14_880],
  [{ writeOffCategory: 'CAT_A' }, { marketValue: 3000, openingBid: 2100, suggestedReserve: 2850 }, 3600],
  [{}, { marketValue: 12_000, openingBid: 8400, suggestedReserve: 11_400 }, 14_400],
])(
  'adjusts the valuation for %j, rounds it and derives the other prices',
  (profile, auction, suggestedAsking) => {
    const adjusted = applyVehicleValuationAdjustments(quote, profile);
    expect(adjusted).toMatchObject({ confidence: 'HIGH', auction, retail: { suggestedAsking } });
    // An empty profile must leave the explanation as it was.
    expect(adjusted.explanation).toMatch(
      Object.keys(profile).length > 0 ? /^Found\. Seller-provided/ : /^Found\.$/,
    );
  },
);

test('values no vehicle below £500', () => {
  // `retail` still asks 14,400 here, so the 600 expected below shows that the asking price is
  // derived from the adjusted auction value.
  const cheap = { ...quote, low: 600, auction: { marketValue: 600 } };
  const { auction, retail } = applyVehicleValuationAdjustments(cheap, { writeOffCategory: 'CAT_B' });
  // The limit applies to the reserve as well, since 95% of 500 would be 475.
  expect(auction).toMatchObject({ marketValue: 500, suggestedReserve: 500 });
  expect(retail).toEqual({ suggestedAsking: 600, suggestedMinimum: 550 });
});
