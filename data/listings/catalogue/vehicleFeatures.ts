/*
 * Holds the catalogue of car features by group and searches it by part of a name. The text table
 * is parsed once, when the module loads, and both the flat list and the search read the result.
 * Each group must stay on one line, with ": " after its heading and ", " between features, because
 * readTable splits on exactly these; a feature name containing either would be broken up or cut
 * short.
 */
import { readTable } from './readTable';

/** Listings on the server contain these names, so don't rename a feature. */
export const VEHICLE_FEATURE_GROUPS = readTable(`
Comfort & interior: Air Conditioning, Climate Control, Dual-Zone Climate Control, Heated Seats, Heated Rear Seats, Ventilated Seats, Massage Seats, Electric Seats, Memory Seats, Leather Seats, Half-Leather Seats, Heated Steering Wheel, Panoramic Roof, Sunroof, Privacy Glass, Ambient Lighting, Electric Windows, Heated Windscreen, Keyless Entry, Keyless Start, Electric Lumbar Support, Rear Sun Blinds, Soft-Close Doors
Media & connectivity: Navigation, Apple CarPlay, Android Auto, Bluetooth, DAB Radio, Wireless Phone Charging, Digital Cockpit, Head-Up Display, Touchscreen, Voice Control, USB Ports, Wi-Fi Hotspot, Premium Sound System, Rear Entertainment, Wireless Apple CarPlay, Wireless Android Auto, USB-C Ports
Parking & driver assistance: Parking Sensors, Front Parking Sensors, Rear Parking Sensors, Reverse Camera, 360 Camera, Park Assist, Cruise Control, Adaptive Cruise Control, Speed Limiter, Lane Assist, Lane Departure Warning, Blind Spot Monitoring, Traffic Sign Recognition, Automatic Emergency Braking, Forward Collision Warning, Rear Cross Traffic Alert, Hill Start Assist, Hill Descent Control, Lane Centring Assist, Traffic Jam Assist, Driver Drowsiness Warning, Pedestrian Detection
Safety & lighting: ISOFIX, ABS, Electronic Stability Control, Traction Control, Tyre Pressure Monitoring, Alarm, Immobiliser, Emergency Call, LED Headlights, Matrix LED Headlights, Xenon Headlights, Automatic Headlights, Rain-Sensing Wipers, Front Fog Lights, Automatic High Beam, Cornering Lights, Rear Side Airbags
Exterior & practicality: Alloy Wheels, Tow Bar, Roof Rails, Roof Rack, Electric Tailgate, Power-Folding Mirrors, Heated Mirrors, Split-Folding Rear Seats, Third-Row Seats, 7 Seats, Spare Wheel, Run-Flat Tyres, Electric Tow Bar, Sliding Rear Doors, Electric Sliding Doors
Performance & EV: Paddle Shifters, Drive Modes, Sport Suspension, Four-Wheel Drive, Limited-Slip Differential, Heat Pump, Battery Preconditioning, Rapid Charging, Type 2 Charging Cable, Home Charging Cable, Vehicle-to-Load (V2L), Regenerative Braking, Battery Thermal Management, One-Pedal Driving
`);

/**
 * Follows the order of the table, group by group. Object keys keep that order as long as no
 * heading is a plain whole number, which would move to the front.
 */
export const VEHICLE_FEATURES: readonly string[] = Object.values(VEHICLE_FEATURE_GROUPS).flat();

/**
 * One group of a search result, holding just the features that matched, in table order.
 */
interface FeatureGroup {
  name: string;
  features: readonly string[];
}

/**
 * Matches feature names but not group headings: "roof" gives two groups, with Panoramic Roof and
 * Sunroof in one and Roof Rails and Roof Rack in the other, while "safety" gives an empty array.
 */
export function findFeatures(text: string): FeatureGroup[] {
  // A blank query becomes the empty string, which matches every feature and so returns the whole
  // catalogue.
  const query = text.trim().toLowerCase();
  return Object.entries(VEHICLE_FEATURE_GROUPS)
    .map(([name, features]) => ({
      name,
      features: features.filter((feature) => feature.toLowerCase().includes(query)),
    }))
    .filter(({ features }) => features.length > 0);
}
