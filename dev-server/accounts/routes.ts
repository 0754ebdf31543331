/*
 * Defines the REST routes with which users manage their session, password, role, profile, verified
 * address and business profile. Each route names who may call it and what the body may contain,
 * and its handler then works on the account it is given. Handlers edit the stored account
 * directly, so a check that can refuse a request belongs before the first assignment. Address
 * verification takes two calls, and what the first one prepares is kept per user until the second
 * one confirms it.
 */
import { randomInt } from 'node:crypto';
import { dealershipOf, dealershipsIn, newDealership, ownedDealership } from '../dealerships/records';
import { throwHttpError } from '../kit/httpError';
import { anyone, del, get, patch, post, type Router, requireUser } from '../kit/routes';
import { defineStore, type ServerState } from '../kit/serverState';
import { now } from '../kit/time';
import {
  anyObject,
  boolean,
  email,
  nullable,
  number,
  object,
  oneOf,
  optional,
  partial,
  text,
} from '../kit/validation';
import { requireUploadedPhotos } from '../listings/photos';
import { sendSignInLink } from '../signIn/emailLinks';
import { hashPassword } from '../signIn/passwords';
import {
  endSessions,
  getSession,
  isCorrectPassword,
  type Login,
  loginByEmail,
  signInRecordsIn,
} from '../signIn/records';
import { closeAccount } from './closeAccount';
import { updatePreferences } from './preferences';
import { type Account, accountView, getOrCreateAccount } from './records';

/**
 * The email in the start route states the 15 minutes in words, so change both together.
 */
const CODE_LIFETIME_MS = 15 * 60_000;
const MAX_CODE_TRIES = 5;

/**
 * The address waits here and reaches the account once its code is confirmed.
 */
type AddressCheck = { address: string; code: string; expiresAt: number; triesLeft: number };
/**
 * The key is the account's ID, so a user has one check at a time, and starting again replaces the
 * old code.
 */
const addressChecksIn = defineStore(() => new Map<string, AddressCheck>());

const days = ['monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday', 'sunday'] as const;
/**
 * Builds one optional text field per day, so a business can leave out days.
 */
const dayFields = Object.fromEntries(days.map((day) => [day, optional(text({ max: 100 }))]));

/**
 * The empty text is allowed so that a number can be removed. Spaces, dots, brackets and hyphens
 * may stand before each digit, but the last character must be a digit.
 */
const phone = text({
  max: 30,
  pattern: /^$|^\(?(\+\s*44(\s*\(0\))?|0)([\s().-]*\d){9,10}$/,
  message: 'Enter a valid UK phone number.',
});
/**
 * Lower case passes here, as in `ls1 1ur`; the handler of `PATCH /users/me` turns it into
 * capitals.
 */
const postcode = text({
  max: 12,
  pattern: /^$|^[A-Z]{1,2}\d[A-Z\d]?\s?\d[A-Z]{2}$/i,
  message: 'Enter a valid UK postcode.',
});
/**
 * This checks only the form of the link. Whether the picture was uploaded is checked in
 * `requireUploadedPicture`, which needs the server's state.
 */
const pictureUrl = text({
  max: 2000,
  pattern: /^$|^https?:\/\//,
  message: 'This picture link is not valid.',
});

/** Loading a picture from another server would reveal its viewer's IP address to that server. */
function requireUploadedPicture(state: ServerState, pictureUrl: string | undefined, current: string): void {
  // The current picture is let through, so a client can send a profile back unchanged. An empty
  // link also passes, which removes the picture.
  if (pictureUrl && pictureUrl !== current) requireUploadedPhotos(state, [pictureUrl]);
}

/**
 * The cast relies on the account having a login with the same ID, as `getOrCreateAccount` sets it
 * up.
 */
const loginOf = (state: ServerState, account: Account) =>
  signInRecordsIn(state).logins.get(account.id) as Login;

/**
 * Users without a dealership pass, as do owners. Only members of someone else's dealership are
 * refused.
 */
function requireNotStaff(state: ServerState, account: Account): void {
  const dealership = dealershipOf(state, account.id);
  if (dealership && dealership.ownerId !== account.id) {
    throwHttpError(403, 'Business changes must be made by the dealership owner.');
  }
}

export const accounts: Router = {
  routes: [
    post('/auth/supabase-session', anyone, { token: text({ min: 1 }) }, ({ state, body }) => {
      const session =
        getSession(state, body.token) ?? throwHttpError(401, 'Your session has ended. Sign in again.');
      // For a login that has no account yet, this call creates it.
      return accountView(state, getOrCreateAccount(state, session.login));
    }),

    // The sign-in service ends the session. This route only closes its sockets.
    post('/auth/logout', anyone, {}, ({ state, token }) => {
      // A missing token or an ended session is no error here, so signing out twice succeeds.
      const session = token && getSession(state, token);
      if (session) state.sockets.disconnect(session.sessionId);
    }),

    post(
      '/auth/send-verification',
      anyone,
      { email: email(), redirectTo: optional(text()) },
      ({ state, body }) => {
        const login = loginByEmail(state, body.email);
        if (login && !login.emailConfirmedAt) sendSignInLink(state, login, 'signup', body.redirectTo);
        // The answer is the same whether or not a login was found, so it doesn't reveal which
        // addresses are registered.
        return { message: 'If this address still needs confirming, a new email is on its way.' };
      },
    ),

    post(
      '/auth/reset-password',
      requireUser,
      { currentPassword: text({ min: 1 }), newPassword: text({ min: 8, max: 72 }) },
      ({ state, user, token, body }) => {
        const login = loginOf(state, user);
        if (!isCorrectPassword(login, body.currentPassword))
          throwHttpError(400, 'Your current password is not correct.');
        // The current password has just been checked against the hash, so comparing the two texts
        // is enough.
        if (body.currentPassword === body.newPassword) {
          throwHttpError(400, 'Choose a password that differs from the current one.');
        }
        login.passwordHash = hashPassword(body.newPassword);
        // Passing the caller's own session ID keeps that session alive while the user's others
        // end.
        endSessions(state, user.id, getSession(state, token ?? '')?.sessionId);
      },
    ),

    // The app calls this after a sign-up, when there may be no session yet. Because anyone can call it, it only
    // creates the missing account of a login whose email address is confirmed.
    post(
      '/users/sync',
      anyone,
      {
        id: text({ min: 1 }),
        email: email(),
        firstName: text({ max: 100 }),
        lastName: text({ max: 100 }),
        role: oneOf(['BUYER', 'DEALER']),
      },
      ({ state, body }) => {
        // The ID and the email address must lead to the same login, otherwise nothing happens and
        // the caller isn't told. The names and role in the body aren't used: a new account takes
        // them from the login's own sign-up data.
        const login = signInRecordsIn(state).logins.get(body.id);
        // An unconfirmed email address may belong to someone else.
        if (login?.emailConfirmedAt && login === loginByEmail(state, body.email))
          getOrCreateAccount(state, login);
      },
    ),

    post('/users/elevate', requireUser, { newRole: oneOf(['BUYER', 'DEALER']) }, ({ state, user, body }) => {
      requireNotStaff(state, user);
      // The list depends on the direction. A seller may become a dealer, but can't ask for
      // `BUYER`, which is open to dealers and to those who are buyers already.
      const allowedRoles =
        body.newRole === 'DEALER' ? ['BUYER', 'SELLER', 'CONTRACTOR', 'DEALER'] : ['DEALER', 'BUYER'];
      if (!allowedRoles.includes(user.role)) {
        throwHttpError(403, 'Velostra manages this type of account. Contact the team to change it.');
      }
      // Any dealership record stays, so a user who returns to `DEALER` finds the old profile.
      user.role = body.newRole;
      return accountView(state, user);
    }),

    get('/users/me', requireUser, {}, ({ state, user }) => accountView(state, user)),

    patch(
      '/users/me',
      requireUser,
      partial({
        firstName: text({ min: 1, max: 100 }),
        lastName: text({ min: 1, max: 100 }),
        phone,
        location: text({ max: 200 }),
        postcode,
        profileImage: pictureUrl,
        notifyOnSale: boolean(),
        showPublicProfile: boolean(),
        preferences: anyObject(),
      }),
      ({ state, user, body: { preferences = {}, ...body } }) => {
        requireUploadedPicture(state, body.profileImage, user.profileImage);
        // Preferences are taken out of the body and merged here, because `Object.assign` would
        // replace them all. This call can still refuse the request, so it comes before the other
        // fields are written.
        updatePreferences(state, user, preferences);
        Object.assign(user, body);
        user.postcode = user.postcode.trim().toUpperCase();
        return accountView(state, user);
      },
    ),

    del('/users/me', requireUser, { confirmation: oneOf(['DELETE']) }, ({ state, user }) =>
      closeAccount(state, user),
    ),

    patch(
      '/users/me/introduction',
      requireUser,
      {
        action: oneOf(['tour_completed', 'tour_skipped', 'services_dismissed']),
        version: number({ min: 1, integer: true }),
      },
      ({ user, body: { action, version } }) => {
        // Completing and skipping the tour share one key, so the later action replaces the earlier
        // one. Other preferences are left alone.
        const at = now();
        if (action === 'services_dismissed') user.preferences.dealerServicesNoticeV1 = { version, at };
        else user.preferences.guidedTour = { action, version, at };
      },
    ),

    post(
      '/users/me/address-verification/start',
      requireUser,
      {
        address: text({
          min: 5,
          max: 300,
          message: 'Please enter your full residential address to continue.',
        }),
      },
      ({ state, user, body }) => {
        // `randomInt` excludes its upper bound, so codes run from 100000 to 999999 and have six
        // digits with no leading zero.
        const code = String(randomInt(100_000, 1_000_000));
        const address = body.address.trim();
        const expiresAt = Date.now() + CODE_LIFETIME_MS;
        addressChecksIn(state).set(user.id, { address, code, expiresAt, triesLeft: MAX_CODE_TRIES });
        state.outbox.send({
          to: user.email,
          subject: 'Your address verification code',
          text: [`Type this code in Velostra to verify ${address}.`, 'It works for 15 minutes.'],
          code,
        });
        return { message: `We sent a 6-digit code to ${user.email}.` };
      },
    ),

    post('/users/me/address-verification/confirm', requireUser, { code: text() }, ({ state, user, body }) => {
      const check = addressChecksIn(state).get(user.id);
      // A check without tries stays in the store but counts as closed, so even the right code
      // fails until the user starts again.
      const isOpen = check && check.triesLeft > 0 && check.expiresAt > Date.now();
      if (!isOpen || check.code !== body.code.trim()) {
        // With five tries, the fifth wrong code brings this to 0. It may fall below 0 later, which
        // changes nothing because the test above asks for more than 0.
        if (check) check.triesLeft -= 1;
        return throwHttpError(400, 'Incorrect or expired code. Please try again.');
      }
      // Deleting the check makes the code work once. The address comes from the check, so it is
      // the one named in the email.
      addressChecksIn(state).delete(user.id);
      user.address = check.address;
      user.addressVerifiedAt = now();
      return { isAddressVerified: true };
    }),

    patch(
      '/users/dealer-profile',
      requireUser,
      partial({
        companyName: text({ min: 1, max: 200 }),
        vatNumber: text({ max: 40 }),
        registrationNumber: text({ max: 20 }),
        businessAddress: text({ max: 300 }),
        phone,
        website: text({ max: 300 }),
        description: text({ max: 2000 }),
        openingHours: object(dayFields),
        financeOffered: boolean(),
        warrantyOffered: boolean(),
        warrantyDetails: nullable(text({ max: 2000 })),
        deliveryServicesEnabled: boolean(),
        inspectionServicesEnabled: boolean(),
        logo: pictureUrl,
      }),
      ({ state, user, body }) => {
        requireNotStaff(state, user);
        if (user.role !== 'DEALER')
          throwHttpError(403, 'Create a Partner Account to keep a business profile.');
        // A first save creates the dealership, but it is stored after the picture check, so a
        // refused logo leaves no empty record behind.
        const dealership = ownedDealership(state, user.id) ?? newDealership(user.id);
        requireUploadedPicture(state, body.logo, dealership.profile.logo);
        dealershipsIn(state).set(user.id, dealership);
        // Only the top level is merged: sending `openingHours` with just Monday drops the other
        // days.
        return Object.assign(dealership.profile, body);
      },
    ),
  ],
};
