/*
 * Lists the active members of a dealership, with pending invitations below and the invite button,
 * trade access and role counts above. Staff and partner permissions are loaded separately, so
 * either can fail without the other, and the page itself waits for and reports staff alone. A
 * removal asks first, then calls the server and takes the member out of the loaded data, whereas a
 * new invitation reloads the staff.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { joinLoads } from '@/core/loading/joinLoads';
import { useAction } from '@/core/loading/useAction';
import { useLoad } from '@/core/loading/useLoad';
import { rethrowAs } from '@/core/requests/errorMessages';
import { useAuthStore } from '@/core/session/authStore';
import { useDealerAccess } from '@/data/dealership/dealerAccess';
import { getPartnerTeam } from '@/data/services/servicesApi';
import {
  type DealerStaffInvite,
  type DealerStaffMember,
  getDealerStaff,
  getDisplayName,
  getStaffInitials,
  removeDealerStaff,
} from '@/features/dealer/team/dealerStaff';
import { DealerPageTabs } from '@/navigation/layouts/DealerPageTabs';
import { ListPage } from '@/navigation/layouts/ListPage';
import { confirm } from '@/platform/dialog';
import { AppText } from '@/ui/AppText';
import { Avatar } from '@/ui/Avatar';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { FigureTiles } from '@/ui/FigureTiles';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { ListRow } from '@/ui/ListRow';
import { RowsCard } from '@/ui/RowsCard';
import { useSheet } from '@/ui/useSheet';
import { InviteSheet } from './team/InviteSheet';
import { roleBadge, staffRoles } from './team/staffRoles';
import { TradeAccess } from './team/TradeAccess';

/**
 * Stands in while there is no staff data, so the page can count and list without checks. Being a
 * constant, it stays the same object across renders.
 */
const emptyStaff = { active: [], pending: [] };

export function DealerTeamScreen() {
  // Compared with each member's `user.id`, so that users aren't offered a button to remove
  // themselves.
  const ownId = useAuthStore(({ user }) => user?.id);
  const { access } = useDealerAccess();
  const staff = useLoad(() =>
    getDealerStaff().catch(rethrowAs('Team members could not be loaded. Please refresh.')),
  );
  // A load of its own, so that a failure here leaves the member list usable.
  const partnerTeam = useLoad(() =>
    getPartnerTeam().catch(rethrowAs('Brevanta team permissions could not be loaded. Please refresh.')),
  );
  const { active, pending } = staff.data ?? emptyStaff;
  // One action serves all the rows; the id passed to `run` tells which row is busy and shows the
  // spinner.
  const removal = useAction({ title: 'Error' });
  const inviteSheet = useSheet();

  async function remove({ id, user }: DealerStaffMember) {
    const isConfirmed = await confirm({
      title: 'Remove Team Member',
      message: `Remove ${getDisplayName(user)} from your dealership?`,
      action: 'Remove',
      destructive: true,
    });
    // Declining leaves the team unchanged and sends nothing.
    if (!isConfirmed) return;
    await removal.run(async () => {
      // If this throws, the update below is skipped and the member stays listed.
      await removeDealerStaff(id);
      // Drops the row without a reload and isn't awaited. The updater filters the team it is
      // handed rather than the `active` of this render, which may be out of date after the
      // confirmation and the request.
      void staff.updateOptimistically((team) => ({
        ...team,
        active: team.active.filter((member) => member.id !== id),
      }));
    }, id);
  }

  function renderMember(member: DealerStaffMember) {
    // Two ids are in play: `id` belongs to the team member's entry and is what removal uses, while
    // `user.id` is the account and is compared with the signed-in user.
    const { id, role, user } = member;
    // If the display name is the email itself, the email isn't repeated as a fact below it.
    const name = getDisplayName(user);
    return (
      <ListRow
        title={name}
        facts={[name !== user.email && user.email]}
        badge={roleBadge(role)}
        leading={<Avatar initials={getStaffInitials(user)} />}
        control={
          user.id === ownId ? undefined : removal.isBusy(id) ? (
            <ActivityIndicator color={Colors.accent} />
          ) : (
            <IconButton
              accessibilityLabel={`Remove ${name} from team`}
              icon={<Ionicons name="trash-outline" size={20} color={Colors.errorLight} />}
              onPress={() => remove(member)}
            />
          )
        }
      />
    );
  }

  // The overrides after the spread matter: without them, slow or failed partner permissions could
  // hold up or replace the member list. Access that hasn't loaded counts as not being the owner.
  // The tiles count active members per role, so a role nobody holds shows 0 and invitations aren't
  // included.
  return (
    <>
      <ListPage
        // `TradeAccess` handles the error of `partnerTeam`.
        load={{ ...joinLoads(staff, partnerTeam), loading: staff.loading, error: staff.error }}
        margin={16}
        title="Team"
        subtitle="Manage staff and permissions"
        items={active}
        keyExtractor={({ id }) => id}
        renderRow={renderMember}
        empty={{
          icon: 'people-outline',
          title: 'No team members yet',
          subtitle: 'Invite staff to manage your dealership',
        }}
        header={
          <>
            <Button
              fullWidth
              label="Invite team member"
              icon="person-add-outline"
              onPress={inviteSheet.open}
            />
            <TradeAccess
              load={partnerTeam}
              staff={staff.data ?? emptyStaff}
              isOwner={access?.isOwner === true}
            />
            <FigureTiles
              tiles={Object.entries(staffRoles).map(([role, { total }]) => ({
                label: total,
                value: `${active.filter((member) => member.role === role).length}`,
                note: 'ACTIVE',
              }))}
            />
          </>
        }
        footer={pending.length > 0 ? <PendingInvites invites={pending} /> : undefined}
        pinnedFooter={<DealerPageTabs />}
      />
      <InviteSheet
        visible={inviteSheet.visible}
        onClose={inviteSheet.close}
        onInvited={() => void staff.reload()}
      />
    </>
  );
}

/**
 * Rendered only when there is at least one invitation, so the heading doesn't stand alone. The
 * badge is taken by AWAITING, so the role moves to the facts line as plain text.
 */
const PendingInvites = ({ invites }: { invites: readonly DealerStaffInvite[] }) => (
  <View style={styles.pending}>
    <AppText kind="fact" role="heading" aria-level={2}>
      PENDING INVITATIONS
    </AppText>
    <RowsCard>
      {invites.map(({ id, email, role }) => (
        <ListRow
          key={id}
          title={email}
          facts={[roleBadge(role).label]}
          badge={{ label: 'AWAITING', tone: 'waiting' }}
          leading={<Ionicons name="mail-outline" size={22} color={Colors.textMuted} />}
        />
      ))}
    </RowsCard>
  </View>
);

const styles = StyleSheet.create({ pending: { gap: 8 } });
