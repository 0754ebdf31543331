import { DeliverySection } from '../pricing/DeliverySection';
import { ListingMethodSection } from '../pricing/ListingMethodSection';
import { PackageSection } from '../pricing/PackageSection';
import { PriceSection } from '../pricing/PriceSection';
import { ValuationSection } from '../pricing/ValuationSection';

/** How the vehicle is sold, for how much, and with which package. */
export const PricingStep = () => (
  <>
    <ListingMethodSection />
    <ValuationSection />
    <PriceSection />
    <DeliverySection />
    <PackageSection />
  </>
);
