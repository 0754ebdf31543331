/*
 * Shows who sold the vehicle, as a card on the page and as a sheet with buttons to call or email.
 * Both get the same load from the screen and draw its facts through SellerFacts, which differs
 * only in wording. Contact details appear only when the loaded data says that they are unlocked;
 * until then a note explains what they wait for.
 */
import { mailtoUrl, telUrl } from '@/core/contactUrls';
import type { UseLoadResult } from '@/core/loading/useLoad';
import { openUrlOrAlert } from '@/core/openUrlOrAlert';
import type { PurchaseSellerDetails } from '@/data/purchases/purchasesApi';
import { AppText } from '@/ui/AppText';
import { BottomSheet } from '@/ui/BottomSheet';
import { Button } from '@/ui/Button';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { FactTable } from '@/ui/FactTable';
import { LinkButton } from '@/ui/LinkButton';
import { SkeletonRows } from '@/ui/SkeletonRows';
import { TitledCard } from '@/ui/TitledCard';

type SellerLoad = UseLoadResult<PurchaseSellerDetails>;

/**
 * Both variants need the same keys, because SellerFacts picks one by name and reads all three
 * texts from it.
 */
const texts = {
  card: {
    failed: 'Seller details could not be loaded.',
    locked: 'Auction seller contact is locked until the applicable buyer-fee checks are satisfied.',
    addressNote: 'The address on file may not be the vehicle pickup point. Confirm with the seller.',
  },
  sheet: {
    failed: 'Seller details could not be loaded. Please retry.',
    locked: 'Contact details remain locked until the applicable auction buyer-fee checks are satisfied.',
    addressNote: 'The recorded address is not necessarily the pickup location.',
  },
};

/**
 * The error, the loading rows and the facts are independent of each other, so a failed reload can
 * show its banner above details loaded earlier.
 */
function SellerFacts({ seller, variant }: { seller: SellerLoad; variant: keyof typeof texts }) {
  const { data, error, refresh } = seller;
  const { failed, locked, addressNote } = texts[variant];
  // While locked, or without data, there are no contact rows at all and the table holds just the
  // seller. Once unlocked, all three rows appear, and an empty value gets a text: a missing phone
  // reads "Not provided".
  const contacts = data?.contactUnlocked
    ? [
        { label: 'Phone', value: data.sellerPhone || 'Not provided' },
        { label: 'Email', value: data.sellerEmail || 'Not provided' },
        { label: 'Address on file', value: data.sellerAddress || 'Not available' },
      ]
    : [];
  return (
    <>
      {error ? <ErrorBanner message={failed} onRetry={refresh} /> : null}
      {seller.loading ? <SkeletonRows count={2} photo={false} /> : null}
      {data ? (
        <>
          <FactTable
            facts={[{ label: 'Seller', value: data.sellerCompany || data.sellerName }, ...contacts]}
          />
          <AppText kind="note">{data.contactUnlocked ? addressNote : locked}</AppText>
        </>
      ) : null}
    </>
  );
}

/**
 * The button opens the sheet owned by the screen, so the card keeps no state of its own.
 */
export const SellerCard = ({ seller, onOpen }: { seller: SellerLoad; onOpen: () => void }) => (
  <TitledCard title="Seller details" icon="person-outline">
    <SellerFacts seller={seller} variant="card" />
    <LinkButton label="Seller's details" onPress={onOpen} />
  </TitledCard>
);

interface SellerSheetProps {
  seller: SellerLoad;
  visible: boolean;
  onClose: () => void;
}

/**
 * Shown when the device can't open the phone or mail link, for instance on a tablet without a
 * phone app.
 */
const openError = { title: 'Unavailable', message: 'This device cannot open that contact option.' };

/**
 * Adds the contact buttons below the shared facts, and only once contact is unlocked.
 */
export function SellerSheet({ seller, visible, onClose }: SellerSheetProps) {
  // The empty object lets the values be read before the seller has loaded. Each is then undefined
  // and the buttons stay hidden. "Call seller" needs at least one digit in the number, so a text
  // such as "ask by email" leaves it disabled.
  const { sellerPhone: phone, sellerEmail: email, contactUnlocked } = seller.data ?? {};
  return (
    <BottomSheet scroll visible={visible} title="Full seller details" onClose={onClose}>
      <SellerFacts seller={seller} variant="sheet" />
      {contactUnlocked ? (
        <>
          <Button
            fullWidth
            label="Call seller"
            disabled={!/\d/.test(phone ?? '')}
            onPress={() => openUrlOrAlert(telUrl(phone ?? ''), openError)}
          />
          <Button
            fullWidth
            variant="outline"
            label="Email seller"
            disabled={!email}
            onPress={() => openUrlOrAlert(mailtoUrl(email ?? ''), openError)}
          />
        </>
      ) : null}
    </BottomSheet>
  );
}
