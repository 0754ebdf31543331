/*
 * Collects an enquiry in a bottom sheet and turns it into a chat with the seller. Submitting
 * validates the form, composes one text from it, creates the room, delivers the text and then
 * reports the room id through `onSent`. The skip link takes the same path without a message, so it
 * needs no validation. Validation errors and failed requests share the error state of one action,
 * which also supplies the busy flag that locks the form's controls.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import { createIdempotencyKeys } from '@/core/requests/idempotencyKeys';
import { serverNow } from '@/core/requests/serverClock';
import { createUuid } from '@/core/uuid';
import { useChat } from '@/data/chat/ChatProvider';
import { createChatRoom } from '@/data/chat/chatApi';
import { deliverMessage } from '@/data/chat/deliverMessage';
import { haptics } from '@/platform/haptics';
import { AppText } from '@/ui/AppText';
import { BottomSheet } from '@/ui/BottomSheet';
import { Button } from '@/ui/Button';
import { ChoiceRow } from '@/ui/ChoiceRow';
import { DateTimeField } from '@/ui/DateTimeField';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { FieldLabel } from '@/ui/FieldLabel';
import { TextField } from '@/ui/TextField';
import { TextLink } from '@/ui/TextLink';
import {
  composeFullMessage,
  ENQUIRY_CONTACT_OPTIONS,
  type Enquiry,
  type EnquiryListing,
  enquiryError,
  enquiryVehicleName,
  firstMessage,
} from './enquiryRules';

interface EnquireModalProps {
  visible: boolean;
  onClose: () => void;
  listing: EnquiryListing;
  /**
   * Without an id no room can be created, so both sending and skipping show an error instead.
   */
  sellerId?: string;
  /** Called when the conversation exists and contains the message, if there is one. */
  onSent: (threadId: string) => void;
}

/** Needs a new `key` for each enquiry. */
export function EnquireModal({ visible, onClose, listing, sellerId, onSent }: EnquireModalProps) {
  const sendMessage = useChat((chat) => chat.sendMessage);
  // The suggested text is computed from `listing` when the component mounts. A later change of
  // `listing` doesn't replace what the user has typed, which is why another enquiry needs a new
  // `key`.
  const [enquiry, setEnquiry] = useState<Enquiry>({
    message: firstMessage(listing),
    contact: 'CHAT',
    testDrive: null,
  });
  const sending = useAction({ fallbackMessage: 'Could not open chat. Please try again.' });
  // The lazy initialiser makes one object for as long as the form stays mounted. If delivery fails
  // and the user sends the same text again, the same object is asked for the message id with the
  // same content.
  const [messageIds] = useState(() => createIdempotencyKeys(createUuid));

  // Merges into the previous state, so that each field can pass just its own value. The error is
  // cleared because it may be about the value that has just changed.
  function change(changes: Partial<Enquiry>) {
    setEnquiry((previous) => ({ ...previous, ...changes }));
    sending.setError(null);
  }

  // `content` is undefined when the user skips the form. The room is then created or opened
  // without delivering anything.
  function openRoom(content?: string) {
    if (!sellerId) {
      sending.setError('Seller information is not available for this listing.');
      return;
    }
    void sending.run(async () => {
      // The room must come first, because its id is needed to deliver the message. `onSent` comes
      // last: if either request throws, it isn't called, and the parent doesn't navigate to a chat
      // that lacks the message.
      const room = await createChatRoom(sellerId, listing.id);
      if (content) await deliverMessage({ sendMessage }, room.id, content, messageIds.for({ content }));
      haptics.success();
      onSent(room.id);
    });
  }

  function handleSubmit() {
    // The test drive is compared with the time from `serverNow`, rather than with a direct reading
    // of the device's clock.
    const error = enquiryError(enquiry, serverNow());
    if (error) sending.setError(error);
    else openRoom(composeFullMessage(enquiry));
  }

  return (
    <BottomSheet
      scroll
      avoidKeyboard
      ignoresBackdropPress
      busy={sending.busy}
      visible={visible}
      title="Enquire about this vehicle"
      onClose={onClose}
      footer={
        <>
          {sending.error ? <ErrorBanner message={sending.error} /> : null}
          <Button
            fullWidth
            label="Send enquiry"
            icon="paper-plane-outline"
            loading={sending.busy}
            onPress={handleSubmit}
          />
          <View style={styles.skip}>
            <TextLink
              role="button"
              label="Skip form & open chat"
              disabled={sending.busy}
              onPress={() => openRoom()}
            />
          </View>
        </>
      }
    >
      <AppText numberOfLines={2}>{enquiryVehicleName(listing)}</AppText>
      <TextField
        multiline
        label="YOUR MESSAGE"
        placeholder="What would you like to ask the seller?"
        value={enquiry.message}
        onChangeText={(message) => change({ message })}
        style={styles.message}
      />
      <View role="radiogroup" aria-label="Preferred contact" style={styles.choices}>
        <FieldLabel text="PREFERRED CONTACT" />
        {ENQUIRY_CONTACT_OPTIONS.map(({ value, label, icon }) => (
          <ChoiceRow
            key={value}
            label={label}
            icon={icon}
            isChosen={enquiry.contact === value}
            onPress={() => change({ contact: value })}
          />
        ))}
      </View>
      <DateTimeField
        optional
        label="TEST DRIVE (optional)"
        value={enquiry.testDrive}
        onChange={(testDrive) => change({ testDrive })}
      />
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  message: { minHeight: 116 },
  choices: { gap: 8 },
  skip: { flexDirection: 'row', justifyContent: 'center' },
});
