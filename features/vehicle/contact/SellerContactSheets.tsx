/*
 * Picks the sheet for contacting the seller: the automated chat for a vehicle without a seller,
 * and the enquiry form otherwise. Both are shown and closed through the same `sheet` state. A sent
 * enquiry closes the form and leads to its chat.
 */
import { useChat } from '@/data/chat/ChatProvider';
import type { CarListing } from '@/data/listings/carListing';
import { vehicleDisplayName } from '@/data/listings/vehicleName';
import { useAsyncNavigation } from '@/navigation/useAsyncNavigation';
import { AutomatedChatSheet } from './AutomatedChatSheet';
import { EnquireModal } from './EnquireModal';
import type { SellerContact } from './useSellerContact';

interface SellerContactSheetsProps {
  vehicle: CarListing;
  contact: SellerContact;
}

/** The sheets that `contact.open()` opens. */
export function SellerContactSheets({ vehicle, contact: { sheet, isAvailable } }: SellerContactSheetsProps) {
  const refreshRooms = useChat((chat) => chat.refreshRooms);
  const openAfterLoading = useAsyncNavigation();
  if (!vehicle.seller) {
    return (
      <AutomatedChatSheet
        visible={sheet.visible}
        onClose={sheet.close}
        vehicle={vehicle}
        isAvailable={isAvailable}
      />
    );
  }
  // A new `openCount` remounts the form, which drops the earlier text, error and message ids.
  return (
    <EnquireModal
      key={sheet.openCount}
      visible={sheet.visible}
      onClose={sheet.close}
      listing={{ id: vehicle.id, title: vehicleDisplayName(vehicle) }}
      sellerId={vehicle.seller.id}
      onSent={(threadId) => {
        sheet.close();
        void openAfterLoading(async () => {
          // The rooms are refreshed before the chat screen opens, so that a newly created room can
          // be in the list.
          await refreshRooms();
          return { name: 'ChatScreen', params: { threadId } };
        });
      }}
    />
  );
}
