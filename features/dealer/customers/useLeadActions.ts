/*
 * Holds the state and the actions of the lead list: which lead is open, which one is being moved,
 * what is being saved and the draft of the notes. The sheets keep only ids and look the lead up in
 * the loaded list, so they show its current values after a reload or a change. Most changes go
 * through `save`, which waits for the server before it touches the list. Notes pass an extra check
 * first, because a colleague may have edited them in the meantime.
 */
import { useState } from 'react';
import { useAction } from '@/core/loading/useAction';
import { useLoad } from '@/core/loading/useLoad';
import { rethrowAs, rethrowInvalidResponseAs } from '@/core/requests/errorMessages';
import { getDealerStaff, getDisplayName } from '@/features/dealer/team/dealerStaff';
import { useRecordSheet } from '@/ui/useSheet';
import { getTomorrowMorning, type StaffOption } from './leadRules';
import { getLeads, type Lead, type LeadStatus, updateLead } from './leads';
import { useNotesDraft } from './useNotesDraft';

const OUTDATED = 'Customer pipeline could not be refreshed. Previously loaded data may be outdated.';

const loadStaffOptions = async (): Promise<StaffOption[]> =>
  (await getDealerStaff()).active.map(({ user }) => ({ userId: user.id, name: getDisplayName(user) }));

export function useLeadActions() {
  const load = useLoad(() => getLeads().catch(rethrowAs(OUTDATED)));
  const staff = useLoad(loadStaffOptions, { on: 'mount' });
  // Separate from `savingReminder`, so that a failed reminder gets its own title. `isSaving`
  // reports on this action only.
  const saving = useAction({ title: 'Error' });
  const savingReminder = useAction({ title: 'Follow-up not saved', fallbackMessage: 'Please retry.' });
  const [openLeadId, setOpenLeadId] = useState<string | null>(null);
  const moveSheet = useRecordSheet<string>();
  const staffOptions = staff.data ?? [];
  const findLead = (id: string | null) => load.data?.leads.find((lead) => lead.id === id);

  // Replaces the fields of one lead in the loaded list. `save` calls it without `action`, after
  // the server has accepted the change; `handleFollowUp` passes its request along.
  const changeLead = (id: string, changes: Partial<Lead>, action?: () => Promise<unknown>) =>
    load.updateOptimistically(
      (all) => ({
        ...all,
        leads: all.leads.map((lead) => (lead.id === id ? { ...lead, ...changes } : lead)),
      }),
      action,
    );

  // The order matters: an error from `check` or from the request skips the lines below it, so the
  // list never shows a change that the server has refused. The result tells `useNotesDraft`
  // whether it may drop the draft.
  const save = (
    id: string,
    change: Parameters<typeof updateLead>[1],
    fallbackMessage: string,
    shownChanges: Partial<Lead>,
    check?: () => Promise<void>,
  ) =>
    saving.run(async () => {
      await check?.();
      await updateLead(id, change).catch(rethrowInvalidResponseAs(fallbackMessage));
      void changeLead(id, shownChanges);
    }, id);

  /** If a colleague has saved other notes since the last load, shows those and throws an error. */
  async function checkNotes({ id, notes: notesBefore }: Lead, text: string) {
    // Asks the server again, since the loaded list may be old. If the lead is no longer among the
    // results, the known notes are used and the check passes.
    const saved = (await getLeads()).leads.find((lead) => lead.id === id)?.notes ?? notesBefore;
    // There is no conflict if nobody has changed the notes, or if the colleague has saved the very
    // same text.
    if (saved === notesBefore || saved === text) return;
    // Suppose `A` was loaded, the user typed `C` and a colleague saved `B`. The list now shows
    // `B`, but the draft `C` stays and counts as outdated. The next save compares `B` with `B`,
    // passes, and sends `C`.
    void changeLead(id, { notes: saved });
    throw new Error('A colleague has changed these notes. Check them again before you save.');
  }

  const openLead = findLead(openLeadId);
  const notes = useNotesDraft(openLead, (lead, text) =>
    save(lead.id, { notes: text }, 'Could not save notes.', { notes: text }, () => checkNotes(lead, text)),
  );

  return {
    load,
    staffOptions,
    openLead,
    notes,
    open: ({ id }: Lead) => setOpenLeadId(id),
    // The question comes first: if the user wants to stay, both the draft and the open lead are
    // left as they are.
    async close() {
      if (!(await notes.confirmDiscard())) return;
      notes.discard();
      setOpenLeadId(null);
    },
    moveSheet: { visible: moveSheet.visible, lead: findLead(moveSheet.record), close: moveSheet.close },
    startMove: ({ id }: Lead) => moveSheet.open(id),
    isSaving: ({ id }: Lead) => saving.isBusy(id),
    handleUpdateLeadStatus: ({ id }: Lead, status: LeadStatus) =>
      save(id, { status }, 'Could not update lead status.', { status }),
    // The name is looked up for display only and isn't sent. It is `null` if the assignment is
    // removed or the colleague isn't among the loaded options.
    handleReassign: ({ id }: Lead, assignedToId: string | null) =>
      save(id, { assignedToId }, 'Could not reassign lead.', {
        assignedToId,
        assignedToName: staffOptions.find(({ userId }) => userId === assignedToId)?.name ?? null,
      }),
    // Works as a switch: an existing reminder is removed, otherwise one is set for tomorrow
    // morning.
    handleFollowUp({ id, nextFollowUpAt: current }: Lead) {
      const nextFollowUpAt = current ? null : getTomorrowMorning();
      return savingReminder.run(
        () => changeLead(id, { nextFollowUpAt }, () => updateLead(id, { nextFollowUpAt })),
        id,
      );
    },
    /** Adds a new lead at the top of the list, or reloads the list if the server's response had no lead. */
    addLead(lead: Lead | undefined) {
      if (!lead) return void load.reload();
      // An entry with the same id is taken out first, so a lead that a reload has already brought
      // in doesn't appear twice.
      void load.updateOptimistically((all) => ({
        ...all,
        leads: [lead, ...all.leads.filter(({ id }) => id !== lead.id)],
      }));
    },
  };
}

export type LeadActions = ReturnType<typeof useLeadActions>;
