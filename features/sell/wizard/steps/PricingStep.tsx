/*
 * Stacks the pricing sections in a fixed order, from the listing method to the package. It passes
 * them no props and makes no decisions, so any condition belongs in the sections themselves.
 */
import { DeliverySection } from '@/features/sell/wizard/pricing/DeliverySection';
import { ListingMethodSection } from '@/features/sell/wizard/pricing/ListingMethodSection';
import { PackageSection } from '@/features/sell/wizard/pricing/PackageSection';
import { PriceSection } from '@/features/sell/wizard/pricing/PriceSection';
import { ValuationSection } from '@/features/sell/wizard/pricing/ValuationSection';

export const PricingStep = () => (
  <>
    <ListingMethodSection />
    <ValuationSection />
    <PriceSection />
    <DeliverySection />
    <PackageSection />
  </>
);
