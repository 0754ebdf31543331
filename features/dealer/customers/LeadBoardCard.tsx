/*
 * Draws one customer as a card for the pipeline board, with the source, vehicle, contact chips,
 * follow-up reminder and current stage. The card changes nothing itself: presses are handed to the
 * `actions` object together with the lead, and a changed lead comes back as a new prop. Contact
 * chips are the exception, as they open a mail or phone URL directly. The time-dependent part sits
 * in `FollowUp`, which picks its wording and colours from a table of reminder states.
 */
import { StyleSheet, View } from 'react-native';
import { mailtoUrl, telUrl } from '@/core/contactUrls';
import { openUrlOrAlert } from '@/core/openUrlOrAlert';
import { useNow } from '@/core/useNow';
import { AnimatedView } from '@/platform/AnimatedView';
import { AppText } from '@/ui/AppText';
import { toneColors } from '@/ui/Badge';
import { Card } from '@/ui/Card';
import { ChipButton } from '@/ui/ChipButton';
import { Colors } from '@/ui/colors';
import { IconButton } from '@/ui/IconButton';
import { type IconName, Ionicons } from '@/ui/icons';
import { Photo } from '@/ui/Photo';
import { Pressable } from '@/ui/Pressable';
import { FontFamily, Radius } from '@/ui/tokens';
import { formatLeadTimeAgo, getSourceLabel, getStageLabel, isFollowUpOverdue } from './leadRules';
import type { Lead } from './leads';
import type { LeadActions } from './useLeadActions';

interface LeadBoardCardProps {
  lead: Lead;
  actions: LeadActions;
}

/**
 * The stage button in the corner is a sibling of the large `Pressable`, laid over it by absolute
 * position. Nested inside, it would be a button within a button, which screen readers handle
 * badly. It comes after the summary so that it is drawn on top and receives the press.
 */
export function LeadBoardCard({ lead, actions }: LeadBoardCardProps) {
  // Email, phone and vehicle may each be missing, and their chip or block is then left out. With
  // neither email nor phone the whole contacts row goes too, because an empty `View` would still
  // take up one more 12-point gap in the card.
  const { name, email, phone, vehicle, listingImage, status } = lead;
  // Shared by the corner button and the phase row, so both start the same move with this card's
  // lead.
  const openMoveSheet = () => actions.startMove(lead);
  return (
    <AnimatedView style={enterAnimation}>
      <Card padded style={styles.card}>
        <View>
          <Pressable
            role="button"
            aria-label={`Open customer ${name}`}
            onPress={() => actions.open(lead)}
            style={styles.summary}
          >
            <View style={styles.header}>
              <View style={styles.person}>
                <Ionicons name="person-outline" size={18} color={Colors.textMuted} />
              </View>
              <View style={styles.texts}>
                <AppText kind="rowTitle" numberOfLines={2}>
                  {name}
                </AppText>
                <AppText kind="caption">{getSourceLabel(lead) ?? 'Unknown source'}</AppText>
              </View>
            </View>
            {vehicle ? (
              <View style={styles.vehicle}>
                <Photo uri={listingImage} style={styles.photo} />
                <View style={styles.texts}>
                  <AppText kind="caption">INTERESTED IN</AppText>
                  <AppText kind="rowTitle" numberOfLines={2}>
                    {vehicle}
                  </AppText>
                </View>
              </View>
            ) : null}
          </Pressable>
          <IconButton
            accessibilityLabel={`Change pipeline stage for ${name}`}
            onPress={openMoveSheet}
            icon={<Ionicons name="swap-horizontal-outline" size={20} color={Colors.textMuted} />}
            style={styles.move}
          />
        </View>
        {email || phone ? (
          <View style={styles.contacts}>
            {email ? (
              <ChipButton
                role="button"
                aria-label={`Email ${name}`}
                icon="mail-outline"
                label={email}
                onPress={() => openUrlOrAlert(mailtoUrl(email), { title: name, message: email })}
              />
            ) : null}
            {phone ? (
              <ChipButton
                role="button"
                aria-label={`Call ${name}`}
                icon="call-outline"
                label={phone}
                onPress={() => openUrlOrAlert(telUrl(phone), { title: name, message: phone })}
              />
            ) : null}
          </View>
        ) : null}
        <FollowUp lead={lead} onPress={() => actions.handleFollowUp(lead)} />
        <View style={[styles.row, styles.phase]}>
          <AppText kind="caption">PHASE STATUS</AppText>
          <Pressable
            role="button"
            aria-label="Change phase status"
            accessibilityHint={name}
            onPress={openMoveSheet}
            style={styles.stage}
          >
            <AppText kind="rowTitle">{getStageLabel(status)}</AppText>
            <Ionicons name="chevron-down" size={16} color={Colors.textMuted} />
          </Pressable>
        </View>
      </Card>
    </AnimatedView>
  );
}

/**
 * Fades the card in from transparent to opaque. The object lives outside the component so that
 * every render passes the same reference.
 */
const enterAnimation = {
  animationName: { from: { opacity: 0 }, to: { opacity: 1 } },
  animationDuration: 200,
} as const;

/**
 * Wording and colours for the three reminder states. `label` is the short visible text, while
 * `action` tells screen readers what a press will do: schedule in the `none` state, clear in the
 * other two. `colors: null` keeps the default border and text colour. `satisfies` checks the
 * entries without widening the keys, so a misspelt state is a type error.
 */
const reminderVariants = {
  none: {
    label: 'Follow up',
    action: 'Schedule follow-up for tomorrow',
    icon: 'calendar-outline',
    colors: null,
  },
  set: {
    label: 'Reminder',
    action: 'Clear follow-up reminder',
    icon: 'notifications',
    colors: toneColors('planned'),
  },
  overdue: {
    label: 'Overdue',
    action: 'Clear overdue follow-up',
    icon: 'notifications',
    colors: toneColors('failed'),
  },
} satisfies Record<string, { label: string; action: string; icon: IconName; colors: object | null }>;

/**
 * The button only reports the press, and `actions.handleFollowUp` does the work, so the `action`
 * texts above must stay in step with that handler. As a component of its own it also keeps clock
 * updates from re-rendering the whole card.
 */
function FollowUp({ lead, onPress }: { lead: Lead; onPress: () => void }) {
  // One reading of the clock serves both the activity age and the overdue check, so the two cannot
  // disagree within a render.
  const now = useNow(30_000);
  // Overdue has to be tested first, since an overdue lead also has a `nextFollowUpAt`. With a
  // follow-up at 09:00, 08:59 gives 'set' and 09:01 gives 'overdue'; without a date it is 'none'.
  // A WON or LOST lead with a past date stays 'set', because `isFollowUpOverdue` ignores closed
  // leads.
  const state = isFollowUpOverdue(lead, now) ? 'overdue' : lead.nextFollowUpAt ? 'set' : 'none';
  const { label, action, icon, colors } = reminderVariants[state];
  const textColor = colors?.textColor ?? Colors.textSecondary;
  return (
    <View style={styles.row}>
      <AppText kind="fact">{formatLeadTimeAgo(lead.lastActivityAt, now)}</AppText>
      <Pressable
        role="button"
        aria-label={action}
        accessibilityHint={lead.name}
        onPress={onPress}
        style={[
          styles.reminder,
          colors && { borderColor: colors.borderColor, backgroundColor: colors.backgroundColor },
        ]}
      >
        <Ionicons name={icon} size={16} color={textColor} />
        <AppText kind="fact" style={[styles.reminderLabel, { color: textColor }]}>
          {label}
        </AppText>
      </Pressable>
    </View>
  );
}

/**
 * `row` is shared by the follow-up line and the phase line, so a change to it moves both. It
 * wraps, which lets the button drop below a long text instead of squeezing it.
 */
const styles = StyleSheet.create({
  card: { gap: 12, paddingBottom: 8 },
  summary: { gap: 12 },
  // Leaves space for the `move` button in the corner.
  header: { minHeight: 40, flexDirection: 'row', alignItems: 'center', gap: 12, paddingRight: 40 },
  person: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 20,
    backgroundColor: Colors.bgSurface,
  },
  texts: { flex: 1, gap: 4 },
  move: { position: 'absolute', top: -2, right: -12 },
  vehicle: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 8,
    borderRadius: Radius.inline,
    backgroundColor: Colors.whiteAlpha05,
  },
  photo: { width: 64, height: 48, borderRadius: Radius.chip },
  contacts: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 12,
  },
  reminder: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderColor: Colors.borderHi,
    borderRadius: Radius.pill,
  },
  reminderLabel: { fontFamily: FontFamily.semiBold },
  phase: { borderTopWidth: 1, borderTopColor: Colors.border, paddingTop: 4 },
  stage: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 6 },
});
