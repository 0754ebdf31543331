/*
 * Manages who works for a dealership: it emails invitations, turns an accepted one into a staff
 * entry and undoes the membership when it ends. Invitations have no timer; expired ones are
 * cleared whenever pending invitations are read or one is accepted. Accepting changes both the
 * dealership's staff list and the account's role, and `endMembership` reverses both, so the two
 * have to stay in step. Refusals are thrown as HTTP errors before the staff list or an account
 * changes.
 */
import { randomBytes, randomUUID } from 'node:crypto';
import { hasOngoingDeals } from '../accounts/ongoingDeals';
import { type Account, accountsIn } from '../accounts/records';
import { throwHttpError } from '../kit/httpError';
import { defineStore, type ServerState } from '../kit/serverState';
import { daysAhead } from '../kit/time';
import { notify } from '../notifications/records';
import { providersIn } from '../services/providers';
import { jobsIn } from '../services/records';
import { signInRecordsIn } from '../signIn/records';
import { type Dealership, dealershipOf, dealershipsIn, ownedDealership, type StaffRole } from './records';

const INVITE_DAYS = 7;
/** Within this time, a repeated invitation counts as a retry after a lost response. */
const REPEAT_MS = 5 * 60_000;

const roleNames: Record<StaffRole, string> = {
  ADMIN: 'an administrator',
  SALES_AGENT: 'a sales agent',
  FINANCE_MANAGER: 'a finance manager',
};

type Invite = {
  id: string;
  /**
   * The same id finds both the dealership and the service provider record whose team holds the
   * prepared access.
   */
  ownerId: string;
  /** Trimmed, but with the capitals that the inviter has typed. */
  email: string;
  role: StaffRole;
  sentAt: number;
  expiresAt: string;
  /**
   * The id of the user who joined with this invitation, or null while it is pending. It lets
   * `acceptInvite` tell a retry by the same user from a second use.
   */
  acceptedBy: string | null;
};

/** By token. */
const invitesIn = defineStore(() => new Map<string, Invite>());

const isSameEmail = (email: string, other: string) =>
  email.trim().toLowerCase() === other.trim().toLowerCase();

/**
 * Does nothing if the owner has no provider record. Otherwise it assigns a new array, so a
 * reference to the old team list doesn't see the change.
 */
function removeServiceAccess(state: ServerState, ownerId: string, email: string): void {
  const provider = providersIn(state).get(ownerId);
  if (provider) provider.team = provider.team.filter((access) => !isSameEmail(access.email, email));
}

/** Also removes the service access that was prepared for the invited user. */
function removeExpiredInvites(state: ServerState): void {
  for (const [token, { ownerId, email, expiresAt, acceptedBy }] of invitesIn(state)) {
    // Accepted invitations stay in the map whatever their date, because a repeated request must
    // still find them. An invitation that expires at this exact millisecond counts as expired.
    if (acceptedBy || Date.parse(expiresAt) > Date.now()) continue;
    invitesIn(state).delete(token);
    removeServiceAccess(state, ownerId, email);
  }
}

/**
 * Clears expired invitations first, so callers don't have to compare dates. A `Map` keeps
 * insertion order, so the newest invitation comes last.
 */
export function getPendingInvites(state: ServerState, ownerId: string): Invite[] {
  removeExpiredInvites(state);
  return [...invitesIn(state).values()].filter((invite) => invite.ownerId === ownerId && !invite.acceptedBy);
}

/**
 * Staff entries whose account no longer exists are dropped, so the result can be shorter than
 * `staff`.
 */
export const membersOf = (state: ServerState, { staff }: Dealership) =>
  staff.flatMap(({ id, role, userId }) => {
    const user = accountsIn(state).get(userId);
    return user ? { id, role, user } : [];
  });

/**
 * Stores the invitation without any checks and without an email; `sendInvite` takes care of both.
 * The token is only the map's key and not part of the invitation, so it is returned separately.
 */
export function addInvite(state: ServerState, details: Pick<Invite, 'ownerId' | 'email' | 'role'>) {
  const token = randomBytes(24).toString('base64url');
  const times = { sentAt: Date.now(), expiresAt: daysAhead(INVITE_DAYS) };
  const invite: Invite = { id: randomUUID(), ...details, ...times, acceptedBy: null };
  invitesIn(state).set(token, invite);
  return { token, sent: invite };
}

/** `returnTo` is the base URL of the app or its browser version. */
export function sendInvite(
  state: ServerState,
  dealership: Dealership,
  details: { email: string; role: StaffRole; returnTo: string },
): Invite {
  const { ownerId, profile } = dealership;
  const email = details.email.trim();
  // This call also clears expired invitations, so someone who missed the deadline can be invited
  // again.
  const existing = getPendingInvites(state, ownerId).find((one) => isSameEmail(one.email, email));
  // With the same role, a repeat after 4 minutes (240,000 ms) is below the limit of 300,000 ms and
  // returns the first invitation without a second email. After 6 minutes, or with another role,
  // the next line answers with 409.
  if (existing && existing.role === details.role && Date.now() - existing.sentAt < REPEAT_MS) return existing;
  if (existing) throwHttpError(409, 'This person has been invited already.');
  // `membersOf` covers only the staff list, so the owner's address needs the separate comparison
  // below.
  const isMember = membersOf(state, dealership).some(({ user }) => isSameEmail(user.email, email));
  if (isMember || isSameEmail(accountsIn(state).get(ownerId)?.email ?? '', email)) {
    throwHttpError(409, 'This person belongs to your dealership already.');
  }

  const { token, sent } = addInvite(state, { ownerId, email, role: details.role });
  const company = profile.companyName || 'A dealership';
  state.outbox.send({
    to: email,
    subject: `Join ${company} on Velostra`,
    text: [
      `${company} would like you to join its team as ${roleNames[details.role]}.`,
      `This invitation is for ${email} and is valid for ${INVITE_DAYS} days. If you weren’t expecting it, ignore this email.`,
    ],
    link: { label: 'Join the team', url: `${details.returnTo}auth/accept-invite?token=${token}` },
    code: token,
  });
  return sent;
}

/** Returns the dealership's name. */
export function acceptInvite(state: ServerState, user: Account, token: string): string {
  // After this an expired token is gone, so it gets the same 404 as one that never existed.
  removeExpiredInvites(state);
  const invite = invitesIn(state).get(token);
  const dealership = invite && dealershipsIn(state).get(invite.ownerId);
  if (!dealership)
    return throwHttpError(404, 'This invitation is not valid, or it has expired. Ask for a new one.');
  const { companyName } = dealership.profile;
  const isMember = dealership.staff.some(({ userId }) => userId === user.id);
  // A repeated request succeeds only while the user is still a member. Once they have been
  // removed, the same token gets the 409 below, so it can't bring them back into the team.
  if (invite.acceptedBy === user.id && isMember) return companyName;
  if (invite.acceptedBy) throwHttpError(409, 'This invitation has been used already.');
  const login = signInRecordsIn(state).logins.get(user.id);
  if (!isSameEmail(user.email, invite.email) || !login?.emailConfirmedAt) {
    throwHttpError(403, 'This invitation is for another email address. Sign in with the one it was sent to.');
  }
  // Staff act on behalf of the dealership's owner, so they could no longer use a business of their own.
  const isPrivate = user.role === 'BUYER' || user.role === 'SELLER' || user.role === 'DEALER';
  // `isPrivate` lets the role DEALER through, so a dealer account is refused here only if a
  // dealership is found for it.
  if (dealershipOf(state, user.id) || !isPrivate) {
    throwHttpError(409, 'This account belongs to another business. Join with a private account.');
  }
  // After joining, users can no longer manage their own listings, offers and sales.
  if (hasOngoingDeals(state, user.id)) {
    throwHttpError(
      409,
      'You still have listings, offers or sales of your own. Finish or withdraw them first, or ask for an invitation to another address.',
    );
  }
  // Nothing below refuses the request, so a failed attempt leaves the invitation pending and the
  // user can try again.
  invite.acceptedBy = user.id;
  // A DEALER account without a dealership is recorded as BUYER, so it won't return to DEALER when
  // the membership ends.
  const formerRole = user.role === 'SELLER' ? 'SELLER' : 'BUYER';
  dealership.staff.push({ id: randomUUID(), userId: user.id, role: invite.role, formerRole });
  user.role = 'DEALER';
  return companyName;
}

/**
 * `member` must be the very object from `dealership.staff`, because the filter compares
 * references. A copy with the same id would leave the entry in the list.
 */
export function endMembership(
  state: ServerState,
  dealership: Dealership,
  member: Dealership['staff'][0],
): void {
  dealership.staff = dealership.staff.filter((other) => other !== member);
  // The owner takes over services that the member has ordered for the dealership.
  for (const job of jobsIn(state).values()) {
    // Comparing `accountId` as well leaves alone the jobs that the member has ordered for any
    // other account.
    const isOrderedByMember = job.customerId === member.userId && job.accountId === dealership.ownerId;
    if (isOrderedByMember) job.customerId = dealership.ownerId;
  }
  const account = accountsIn(state).get(member.userId);
  // The staff list and the jobs are already up to date here, so a missing account skips only the
  // steps that need one.
  if (!account) return;
  removeServiceAccess(state, dealership.ownerId, account.email);
  // A user who owns a dealership keeps their role. Others get back the role from before they
  // joined, or BUYER if the entry has none.
  if (!ownedDealership(state, account.id)) account.role = member.formerRole ?? 'BUYER';
  // Don't notify a user who closes their account. `closeAccount` has already deleted their login.
  if (!signInRecordsIn(state).logins.has(account.id)) return;
  notify(state, account.id, {
    type: 'TEAM_LEFT',
    title: `You no longer work for ${dealership.profile.companyName || 'your dealership'}`,
    message: 'You can no longer see its vehicles, customers and auctions.',
  });
}

export function removeMember(
  state: ServerState,
  dealership: Dealership,
  memberId: string,
  remover: Account,
): void {
  // `memberId` is the id of the staff entry, not of the user's account, which is why the next
  // check compares `userId`.
  const member =
    dealership.staff.find(({ id }) => id === memberId) ??
    throwHttpError(404, 'This person is no longer in your team.');
  if (member.userId === remover.id) throwHttpError(403, 'Ask the owner of the dealership to remove you.');
  endMembership(state, dealership, member);
}
