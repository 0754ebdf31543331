import { useRef } from 'react';
import { ScrollView, type ScrollViewInstance, StyleSheet, View } from 'react-native';
import { mailAddress, phoneAddress } from '@/core/contactAddresses';
import { formatPounds } from '@/core/formats';
import { useAction } from '@/core/loading/useAction';
import { openOrTell } from '@/core/openOrTell';
import { saying } from '@/core/requests/errorText';
import { useNow } from '@/core/useNow';
import { createChatRoom } from '@/data/chat/chatApi';
import { BackBar } from '@/navigation/frames/BackBar';
import { openChat } from '@/navigation/openListingChat';
import { haptics } from '@/platform/haptics';
import { Badge, toneLook } from '@/ui/Badge';
import { Button } from '@/ui/Button';
import { ChoiceChips } from '@/ui/ChoiceChips';
import { Colors } from '@/ui/colors';
import { FieldLabel } from '@/ui/FieldLabel';
import { FootBar } from '@/ui/FootBar';
import { FormScrollView } from '@/ui/FormScrollView';
import { InitialsMark } from '@/ui/InitialsMark';
import { type IconName, Ionicons } from '@/ui/icons';
import { KeyboardStickyView } from '@/ui/KeyboardStickyView';
import { ListRow } from '@/ui/ListRow';
import { Pressable } from '@/ui/Pressable';
import { RowsCard } from '@/ui/RowsCard';
import { StateNote } from '@/ui/StateNote';
import { TextField } from '@/ui/TextField';
import { Radius } from '@/ui/tokens';
import { Words } from '@/ui/Words';
import { agoText, assigneeOptions, getLeadInitials, getLeadTag, leadStages, sourceLabel } from './leadRules';
import type { Lead } from './leads';
import type { LeadDesk } from './useLeadDesk';

interface LeadDetailProps {
  lead: Lead;
  desk: LeadDesk;
}

/** All that is known of a customer, in place of the list. */
export function LeadDetail({ lead, desk }: LeadDetailProps) {
  const { name, vehicle, listingImage, listingPrice, status, buyerId } = lead;
  return (
    <KeyboardStickyView style={styles.page}>
      <BackBar onBack={desk.close}>
        <InitialsMark initials={getLeadInitials(name)} />
        <View style={styles.heading}>
          <View style={styles.name}>
            <Words kind="cardTitle" numberOfLines={1} style={styles.title}>
              {name}
            </Words>
            {getLeadTag(status) === 'HOT' ? <Badge tone="current">HOT</Badge> : null}
          </View>
          <Words kind="fact" numberOfLines={1}>
            {vehicle ?? 'General enquiry'}
          </Words>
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
        <Origin lead={lead} />
        <Assignment lead={lead} desk={desk} />
        <View style={styles.section}>
          <FieldLabel text="CONTACT" />
          <Contacts lead={lead} />
          {buyerId ? <MessageButton buyerId={buyerId} listingId={lead.listingId} /> : null}
        </View>
        <Notes lead={lead} desk={desk} />
      </FormScrollView>
      <StatusBar lead={lead} desk={desk} />
    </KeyboardStickyView>
  );
}

function Origin({ lead }: { lead: Lead }) {
  const now = useNow(30_000);
  return (
    <View style={styles.facts}>
      <Badge>{sourceLabel(lead) ?? 'Direct'}</Badge>
      <Badge>{agoText(lead.createdAt, now)}</Badge>
    </View>
  );
}

function Assignment({ lead, desk }: LeadDetailProps) {
  const { staffOptions } = desk;
  if (staffOptions.length === 0) return null;
  return (
    <View style={styles.section}>
      <FieldLabel text="ASSIGNED TO" />
      <ChoiceChips
        label="Assigned to"
        disabled={desk.isSaving(lead)}
        options={assigneeOptions(staffOptions)}
        chosen={lead.assignedToId ?? ''}
        onPress={(userId) => void desk.handleReassign(lead, userId || null)}
      />
    </View>
  );
}

function Contacts({ lead: { name, phone, email } }: { lead: Lead }) {
  if (!phone && !email) return <Words>No contact details on file for this lead.</Words>;
  const row = (icon: IconName, ink: string, address: string, label: string, action: string) => (
    <Pressable
      role="button"
      aria-label={`${action} ${name}`}
      onPress={() => openOrTell(address, { title: name, message: label })}
      style={styles.contact}
    >
      <Ionicons name={icon} size={20} color={ink} />
      <Words kind="rowTitle" numberOfLines={2} style={styles.address}>
        {label}
      </Words>
      <Ionicons name="chevron-forward" size={18} color={Colors.textMuted} />
    </Pressable>
  );
  return (
    <RowsCard>
      {phone ? row('call-outline', Colors.success, phoneAddress(phone), phone, 'Call') : null}
      {email ? row('mail-outline', Colors.infoBlue, mailAddress(email), email, 'Email') : null}
    </RowsCard>
  );
}

/** Leads to the conversation with the customer's account, which may begin only now. */
function MessageButton({ buyerId, listingId }: { buyerId: string; listingId: string | null }) {
  const { run, busy } = useAction({ title: 'Error' });
  function handleMessageLead() {
    haptics.light();
    void run(() =>
      openChat(() =>
        createChatRoom(buyerId, listingId ?? undefined).catch(
          saying('Could not open chat. Please try again.'),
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

function Notes({ lead, desk: { notes, isSaving } }: LeadDetailProps) {
  return (
    <View style={styles.section}>
      <TextField
        multiline
        label="NOTES"
        placeholder="Add notes — call outcomes, requirements, follow-ups…"
        maxLength={5000}
        value={notes.text}
        onChangeText={notes.change}
      />
      {notes.isOutdated ? (
        <StateNote
          tone="waiting"
          icon="people-outline"
          title="A colleague has changed these notes"
          text={lead.notes || 'They are empty now.'}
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

/** Moves the customer through the pipeline, from wherever the page is scrolled to. */
function StatusBar({ lead, desk }: LeadDetailProps) {
  const isBusy = desk.isSaving(lead);
  const scroller = useRef<ScrollViewInstance>(null);
  return (
    <FootBar isHigh>
      <Words kind="caption">UPDATE STATUS</Words>
      <ScrollView
        ref={scroller}
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        style={styles.scroller}
        contentContainerStyle={styles.stages}
      >
        <View role="radiogroup" aria-label="Update status" style={styles.line}>
          {leadStages.map(({ status, label, tone }) => {
            const isCurrent = status === lead.status;
            const { ink, backgroundColor } = toneLook(tone);
            return (
              <Pressable
                key={status}
                role="radio"
                aria-checked={isCurrent}
                disabled={isCurrent || isBusy}
                onLayout={({ nativeEvent: { layout } }) => {
                  if (isCurrent) scroller.current?.scrollTo({ x: layout.x, animated: false });
                }}
                onPress={() => void desk.handleUpdateLeadStatus(lead, status)}
                style={[
                  styles.stage,
                  isCurrent && { borderColor: ink, backgroundColor },
                  isBusy && !isCurrent && styles.waiting,
                ]}
              >
                <Words kind="rowTitle" style={isCurrent && { color: ink }}>
                  {label}
                </Words>
              </Pressable>
            );
          })}
        </View>
      </ScrollView>
    </FootBar>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  heading: { flex: 1, gap: 2 },
  name: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { flexShrink: 1 },
  content: { gap: 20, padding: 20, paddingBottom: 120 },
  section: { gap: 8 },
  facts: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  line: { flexDirection: 'row', gap: 8 },
  contact: { minHeight: 52, flexDirection: 'row', alignItems: 'center', gap: 12 },
  address: { flex: 1 },
  scroller: { flexGrow: 0, marginLeft: -20 },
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
