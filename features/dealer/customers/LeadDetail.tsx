/*
 * Shows one customer in full, with a back bar, vehicle, source, assignee, contact details, notes
 * and a bar for changing the stage. The lead comes in as a prop, and edits leave through the
 * shared `actions` object, whose `isSaving` disables the controls or shows progress while a save
 * for this lead runs. The notes draft is also held in `actions`, not in this screen. Messaging
 * goes its own way: it creates or finds a chat room and opens it, without touching the lead.
 */
import { useRef } from 'react';
import { ScrollView, type ScrollViewInstance, StyleSheet, View } from 'react-native';
import { mailtoUrl, telUrl } from '@/core/contactUrls';
import { formatPounds } from '@/core/formats';
import { useAction } from '@/core/loading/useAction';
import { openUrlOrAlert } from '@/core/openUrlOrAlert';
import { rethrowAs } from '@/core/requests/errorMessages';
import { useNow } from '@/core/useNow';
import { createChatRoom } from '@/data/chat/chatApi';
import { BackBar } from '@/navigation/layouts/BackBar';
import { openChat } from '@/navigation/openChat';
import { haptics } from '@/platform/haptics';
import { AppText } from '@/ui/AppText';
import { Avatar } from '@/ui/Avatar';
import { Badge, toneColors } from '@/ui/Badge';
import { Button } from '@/ui/Button';
import { ChoiceChips } from '@/ui/ChoiceChips';
import { Colors } from '@/ui/colors';
import { FieldLabel } from '@/ui/FieldLabel';
import { FooterBar } from '@/ui/FooterBar';
import { FormScrollView } from '@/ui/FormScrollView';
import { type IconName, Ionicons } from '@/ui/icons';
import { KeyboardStickyView } from '@/ui/KeyboardStickyView';
import { ListRow } from '@/ui/ListRow';
import { Pressable } from '@/ui/Pressable';
import { RowsCard } from '@/ui/RowsCard';
import { StatusNote } from '@/ui/StatusNote';
import { TextField } from '@/ui/TextField';
import { Radius } from '@/ui/tokens';
import {
  formatLeadTimeAgo,
  getLeadInitials,
  getLeadTag,
  getSourceLabel,
  leadStages,
  toAssigneeOptions,
} from './leadRules';
import type { Lead } from './leads';
import type { LeadActions } from './useLeadActions';

interface LeadDetailProps {
  lead: Lead;
  actions: LeadActions;
}

/**
 * `StatusBar` sits outside the scroll view so the stages stay in reach while the details scroll.
 * The vehicle card depends on `vehicle` alone: without one the heading reads 'General enquiry' and
 * a listing price is not shown. A null price leaves the figure out, but 0 is still formatted as a
 * price. The message button needs a `buyerId`, since a chat room is created with that id.
 */
export function LeadDetail({ lead, actions }: LeadDetailProps) {
  const { name, vehicle, listingImage, listingPrice, status, buyerId } = lead;
  return (
    <KeyboardStickyView style={styles.page}>
      <BackBar onBack={actions.close}>
        <Avatar initials={getLeadInitials(name)} />
        <View style={styles.heading}>
          <View style={styles.name}>
            <AppText kind="cardTitle" numberOfLines={1} style={styles.title}>
              {name}
            </AppText>
            {getLeadTag(status) === 'HOT' ? <Badge tone="current">HOT</Badge> : null}
          </View>
          <AppText kind="fact" numberOfLines={1}>
            {vehicle ?? 'General enquiry'}
          </AppText>
        </View>
      </BackBar>
      <FormScrollView contentContainerStyle={styles.content}>
        {vehicle ? (
          <RowsCard>
            <ListRow
              title={vehicle}
              photo={listingImage}
              figure={listingPrice === null ? undefined : formatPounds(listingPrice, 'asGiven')}
            />
          </RowsCard>
        ) : null}
        <SourceBadges lead={lead} />
        <Assignment lead={lead} actions={actions} />
        <View style={styles.section}>
          <FieldLabel text="CONTACT" />
          <Contacts lead={lead} />
          {buyerId ? <MessageButton buyerId={buyerId} listingId={lead.listingId} /> : null}
        </View>
        <Notes lead={lead} actions={actions} />
      </FormScrollView>
      <StatusBar lead={lead} actions={actions} />
    </KeyboardStickyView>
  );
}

/**
 * Shows the age of the enquiry itself, from `createdAt`, whereas the board card shows the time
 * since the last activity. A lead without a source reads 'Direct' here.
 */
function SourceBadges({ lead }: { lead: Lead }) {
  const now = useNow(30_000);
  return (
    <View style={styles.facts}>
      <Badge>{getSourceLabel(lead) ?? 'Direct'}</Badge>
      <Badge>{formatLeadTimeAgo(lead.createdAt, now)}</Badge>
    </View>
  );
}

/**
 * Chips work with strings, so an unassigned lead is mapped to the blank value of the 'Unassigned'
 * option. On the way back `userId || null` turns that blank into null, so choosing 'Unassigned'
 * clears the assignee instead of saving an empty id.
 */
function Assignment({ lead, actions }: LeadDetailProps) {
  const { staffOptions } = actions;
  // With no staff to choose from the whole section is dropped, even if the lead already has an
  // assignee.
  if (staffOptions.length === 0) return null;
  return (
    <View style={styles.section}>
      <FieldLabel text="ASSIGNED TO" />
      <ChoiceChips
        label="Assigned to"
        disabled={actions.isSaving(lead)}
        options={toAssigneeOptions(staffOptions)}
        chosen={lead.assignedToId ?? ''}
        onPress={(userId) => void actions.handleReassign(lead, userId || null)}
      />
    </View>
  );
}

/**
 * Lists the phone before the email and leaves out whichever is missing; with neither, a sentence
 * takes the place of the card.
 */
function Contacts({ lead: { name, phone, email } }: { lead: Lead }) {
  if (!phone && !email) return <AppText>No contact details on file for this lead.</AppText>;
  // A plain function that returns elements, not a component, so it must not call hooks. `label`
  // serves both as the row text and as the message handed to `openUrlOrAlert`, while `action` is
  // used only in the spoken name, such as "Call Sam".
  const renderContact = (icon: IconName, textColor: string, url: string, label: string, action: string) => (
    <Pressable
      role="button"
      aria-label={`${action} ${name}`}
      onPress={() => openUrlOrAlert(url, { title: name, message: label })}
      style={styles.contact}
    >
      <Ionicons name={icon} size={20} color={textColor} />
      <AppText kind="rowTitle" numberOfLines={2} style={styles.contactText}>
        {label}
      </AppText>
      <Ionicons name="chevron-forward" size={18} color={Colors.textMuted} />
    </Pressable>
  );
  return (
    <RowsCard>
      {phone ? renderContact('call-outline', Colors.success, telUrl(phone), phone, 'Call') : null}
      {email ? renderContact('mail-outline', Colors.infoBlue, mailtoUrl(email), email, 'Email') : null}
    </RowsCard>
  );
}

/** Opens the conversation with the customer, and creates it if there is none. */
function MessageButton({ buyerId, listingId }: { buyerId: string; listingId: string | null }) {
  // `busy` puts the button in its loading state while the chat is being opened.
  const { run, busy } = useAction({ title: 'Error' });
  // The room is created inside the callback given to `openChat`, so no request is made until
  // `openChat` calls it. The `catch` is attached to `createChatRoom` alone: its failures get the
  // chat wording, and errors raised elsewhere in `openChat` keep their own. A null `listingId`
  // becomes undefined, which starts a chat that is not tied to a listing.
  function handleMessageLead() {
    haptics.light();
    void run(() =>
      openChat(() =>
        createChatRoom(buyerId, listingId ?? undefined).catch(
          rethrowAs('Could not open chat. Please try again.'),
        ),
      ),
    );
  }
  return (
    <Button
      fullWidth
      label="Message Customer"
      icon="chatbubble-outline"
      loading={busy}
      onPress={handleMessageLead}
    />
  );
}

/**
 * The field edits the draft in `notes`, while `lead.notes` is the stored text. When a colleague
 * has changed the stored text, it is shown below the field and the draft is left as typed, so the
 * dealer can compare the two before saving. The save button appears only while the draft has
 * unsaved changes.
 */
function Notes({ lead, actions: { notes, isSaving } }: LeadDetailProps) {
  return (
    <View style={styles.section}>
      <TextField
        multiline
        label="NOTES"
        placeholder="Add notes — call outcomes, requirements, follow-ups…"
        maxLength={5000}
        value={notes.text}
        onChangeText={notes.setText}
      />
      {notes.isOutdated ? (
        <StatusNote
          tone="waiting"
          icon="people-outline"
          title="A colleague has changed these notes"
          text={lead.notes || 'The notes are empty now.'}
        />
      ) : null}
      {notes.isUnsaved ? (
        <Button
          fullWidth
          variant="outline"
          label="Save Notes"
          icon="checkmark"
          loading={isSaving(lead)}
          onPress={notes.save}
        />
      ) : null}
    </View>
  );
}

/**
 * Presents the stages as radio buttons in one scrolling row. The current stage cannot be pressed
 * again, and during a save the others are disabled as well. Only those others are dimmed, so the
 * current one stays readable.
 */
function StatusBar({ lead, actions }: LeadDetailProps) {
  const isBusy = actions.isSaving(lead);
  const scrollView = useRef<ScrollViewInstance>(null);
  return (
    <FooterBar avoidsFloatingButton>
      <AppText kind="caption">UPDATE STATUS</AppText>
      <ScrollView
        ref={scrollView}
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        style={styles.scrollView}
        contentContainerStyle={styles.stages}
      >
        <View role="radiogroup" aria-label="Update status" style={styles.stageRow}>
          {leadStages.map(({ status, label, tone }) => {
            const isCurrent = status === lead.status;
            const { textColor, backgroundColor } = toneColors(tone);
            return (
              <Pressable
                key={status}
                role="radio"
                aria-checked={isCurrent}
                disabled={isCurrent || isBusy}
                onLayout={({ nativeEvent: { layout } }) => {
                  // Brings the current stage into view without a visible slide. `layout.x` is
                  // measured within `stageRow`, which starts after 20 points of padding, so
                  // scrolling to it leaves that padding as a margin: a pill at x 230 sits at 250
                  // in the content and ends up 20 from the left edge. The border is equally wide
                  // in both states, so choosing another stage does not resize the pills and make
                  // the bar jump.
                  if (isCurrent) scrollView.current?.scrollTo({ x: layout.x, animated: false });
                }}
                onPress={() => void actions.handleUpdateLeadStatus(lead, status)}
                style={[
                  styles.stage,
                  isCurrent && { borderColor: textColor, backgroundColor },
                  isBusy && !isCurrent && styles.waiting,
                ]}
              >
                <AppText kind="rowTitle" style={isCurrent && { color: textColor }}>
                  {label}
                </AppText>
              </Pressable>
            );
          })}
        </View>
      </ScrollView>
    </FooterBar>
  );
}

/**
 * The -20 margin on `scrollView` and the 20 padding in `stages` belong together. They cancel out
 * for the first pill, which lines up with the caption, while scrolled pills can run on past that
 * edge. Change both or neither.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  heading: { flex: 1, gap: 2 },
  name: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { flexShrink: 1 },
  content: { gap: 20, padding: 20, paddingBottom: 120 },
  section: { gap: 8 },
  facts: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  stageRow: { flexDirection: 'row', gap: 8 },
  contact: { minHeight: 52, flexDirection: 'row', alignItems: 'center', gap: 12 },
  contactText: { flex: 1 },
  scrollView: { flexGrow: 0, marginLeft: -20 },
  stages: { paddingHorizontal: 20 },
  stage: {
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: 14,
    borderWidth: 1,
    borderColor: Colors.borderHi,
    borderRadius: Radius.pill,
  },
  waiting: { opacity: 0.45 },
});
