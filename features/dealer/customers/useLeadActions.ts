import { useState } from 'react';
import { useAction } from '@/core/loading/useAction';
import { useLoad } from '@/core/loading/useLoad';
import { rethrowAs, rethrowInvalidResponseAs } from '@/core/requests/errorMessages';
import { getDealerStaff, getDisplayName } from '@/features/dealer/team/dealerStaff';
import { useRecordSheet } from '@/ui/useSheet';
import { type StaffOption, tomorrowMorning } from './leadRules';
import { getLeads, type Lead, type LeadStatus, updateLead } from './leads';
import { useNotesDraft } from './useNotesDraft';

const OUTDATED = 'Customer pipeline could not be refreshed. Previously loaded data may be outdated.';

const loadStaffOptions = async (): Promise<StaffOption[]> =>
  (await getDealerStaff()).active.map(({ user }) => ({ userId: user.id, name: getDisplayName(user) }));

/** A dealership's customers, and what its team does with them. */
export function useLeadActions() {
  const load = useLoad(() => getLeads().catch(rethrowAs(OUTDATED)));
  const staff = useLoad(loadStaffOptions, { on: 'mount' });
  const saving = useAction({ title: 'Error' });
  const reminding = useAction({ title: 'Follow-up not saved', failure: 'Please retry.' });
  const [openId, setOpenId] = useState<string | null>(null);
  const move = useRecordSheet<string>();
  const staffOptions = staff.data ?? [];
  const find = (id: string | null) => load.data?.leads.find((lead) => lead.id === id);

  const show = (id: string, changes: Partial<Lead>, action?: () => Promise<unknown>) =>
    load.change(
      (all) => ({
        ...all,
        leads: all.leads.map((lead) => (lead.id === id ? { ...lead, ...changes } : lead)),
      }),
      action,
    );

  const save = (
    id: string,
    change: Parameters<typeof updateLead>[1],
    failure: string,
    shown: Partial<Lead>,
    check?: () => Promise<void>,
  ) =>
    saving.run(async () => {
      await check?.();
      await updateLead(id, change).catch(rethrowInvalidResponseAs(failure));
      void show(id, shown);
    }, id);

  /** A colleague's notes are read before they are replaced. */
  async function checkNotes({ id, notes: known }: Lead, text: string) {
    const saved = (await getLeads()).leads.find((lead) => lead.id === id)?.notes ?? known;
    if (saved === known || saved === text) return;
    void show(id, { notes: saved });
    throw new Error('A colleague has changed these notes. Read them, then save again.');
  }

  const opened = find(openId);
  const notes = useNotesDraft(opened, (lead, text) =>
    save(lead.id, { notes: text }, 'Could not save notes.', { notes: text }, () => checkNotes(lead, text)),
  );

  return {
    load,
    staffOptions,
    /** The customer in the place of the list, as they stand now. */
    opened,
    notes,
    open: ({ id }: Lead) => setOpenId(id),
    async close() {
      if (!(await notes.mayLeave())) return;
      notes.forget();
      setOpenId(null);
    },
    /** The customer who is about to be moved to another stage. */
    moving: { visible: move.visible, lead: find(move.about), close: move.close },
    startMove: ({ id }: Lead) => move.open(id),
    isSaving: ({ id }: Lead) => saving.isBusy(id),
    handleUpdateLeadStatus: ({ id }: Lead, status: LeadStatus) =>
      save(id, { status }, 'Could not update lead status.', { status }),
    handleReassign: ({ id }: Lead, assignedToId: string | null) =>
      save(id, { assignedToId }, 'Could not reassign lead.', {
        assignedToId,
        assignedToName: staffOptions.find(({ userId }) => userId === assignedToId)?.name ?? null,
      }),
    /** Sets a reminder for tomorrow, or clears the one that is set. */
    handleFollowUp({ id, nextFollowUpAt: current }: Lead) {
      const nextFollowUpAt = current ? null : tomorrowMorning();
      return reminding.run(() => show(id, { nextFollowUpAt }, () => updateLead(id, { nextFollowUpAt })), id);
    },
    /** Puts somebody new at the top. Without a record, the list is asked for them. */
    welcome(lead: Lead | undefined) {
      if (!lead) return void load.reload();
      void load.change((all) => ({ ...all, leads: [lead, ...all.leads.filter(({ id }) => id !== lead.id)] }));
    },
  };
}

export type LeadActions = ReturnType<typeof useLeadActions>;
