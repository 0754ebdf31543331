import { randomInt } from 'node:crypto';
import { dealershipOf, dealershipsIn, newDealership, ownDealership } from '../dealerships/records';
import { anyRecord, email, flag, number, oneOf, optional, orNull, partly, record, text } from '../kit/fields';
import { refuse } from '../kit/refusals';
import { type Area, anyone, del, get, patch, post, signedIn } from '../kit/routes';
import { now } from '../kit/time';
import { keeps, type World } from '../kit/world';
import { needOwnPhotos } from '../listings/photos';
import { sendLink } from '../signIn/emailLinks';
import { hashPassword } from '../signIn/passwords';
import {
  endSessions,
  hasPassword,
  type Login,
  loginByEmail,
  readSession,
  signInRecordsIn,
} from '../signIn/records';
import { closeAccount } from './closing';
import { changePreferences } from './preferences';
import { type Account, accountFor, accountView } from './records';

const CODE_LIFETIME_MS = 15 * 60_000;
const CODE_TRIES = 5;

type AddressCheck = { address: string; code: string; expiresAt: number; triesLeft: number };
const addressChecksIn = keeps(() => new Map<string, AddressCheck>());

const days = ['monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday', 'sunday'] as const;
const dayFields = Object.fromEntries(days.map((day) => [day, optional(text({ max: 100 }))]));

const phone = text({
  max: 30,
  matches: /^$|^\(?(\+\s*44(\s*\(0\))?|0)([\s().-]*\d){9,10}$/,
  says: 'Enter a valid UK phone number.',
});
const postcode = text({
  max: 12,
  matches: /^$|^[A-Z]{1,2}\d[A-Z\d]?\s?\d[A-Z]{2}$/i,
  says: 'Enter a valid UK postcode.',
});
const picture = text({ max: 2000, matches: /^$|^https?:\/\//, says: 'This picture has no valid address.' });

/** Whoever kept a picture elsewhere would learn who looks at it, when and from where. */
function needOwnPicture(world: World, picture: string | undefined, current: string): void {
  if (picture && picture !== current) needOwnPhotos(world, [picture]);
}

const loginOf = (world: World, account: Account) => signInRecordsIn(world).logins.get(account.id) as Login;

/** Staff act for another's business: its owner decides what it is. */
function refuseStaff(world: World, account: Account): void {
  const dealership = dealershipOf(world, account.id);
  if (dealership && dealership.ownerId !== account.id) {
    refuse(403, 'Business changes must be made by the dealership owner.');
  }
}

/** The signed-in person's own account. */
export const accounts: Area = {
  routes: [
    post('/auth/supabase-session', anyone, { token: text({ min: 1 }) }, ({ world, body }) => {
      const session = readSession(world, body.token) ?? refuse(401, 'Your session has ended. Sign in again.');
      return accountView(world, accountFor(world, session.login));
    }),

    // The sign-in service ends the session itself; here only the live connections go.
    post('/auth/logout', anyone, {}, ({ world, token }) => {
      const session = token && readSession(world, token);
      if (session) world.live.drop(session.sessionId);
    }),

    post(
      '/auth/send-verification',
      anyone,
      { email: email(), redirectTo: optional(text()) },
      ({ world, body }) => {
        const login = loginByEmail(world, body.email);
        if (login && !login.emailConfirmedAt) sendLink(world, login, 'signup', body.redirectTo);
        return { message: 'If this address awaits confirmation, a new e-mail is on its way.' };
      },
    ),

    post(
      '/auth/reset-password',
      signedIn,
      { currentPassword: text({ min: 1 }), newPassword: text({ min: 8, max: 72 }) },
      ({ world, user, token, body }) => {
        const login = loginOf(world, user);
        if (!hasPassword(login, body.currentPassword)) refuse(400, 'Your current password is not correct.');
        if (body.currentPassword === body.newPassword) {
          refuse(400, 'Choose a password that differs from the current one.');
        }
        login.passwordHash = hashPassword(body.newPassword);
        endSessions(world, user.id, readSession(world, token ?? '')?.sessionId);
      },
    ),

    // Comes right after a sign-up, before there is a session: it may only open the account of that sign-up.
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
      ({ world, body }) => {
        const login = signInRecordsIn(world).logins.get(body.id);
        // Until the address is confirmed, nobody knows whose it is.
        if (login?.emailConfirmedAt && login === loginByEmail(world, body.email)) accountFor(world, login);
      },
    ),

    post('/users/elevate', signedIn, { newRole: oneOf(['BUYER', 'DEALER']) }, ({ world, user, body }) => {
      refuseStaff(world, user);
      const changeable =
        body.newRole === 'DEALER' ? ['BUYER', 'SELLER', 'CONTRACTOR', 'DEALER'] : ['DEALER', 'BUYER'];
      if (!changeable.includes(user.role)) {
        refuse(403, 'Velostra manages this type of account. Contact the team to change it.');
      }
      user.role = body.newRole;
      return accountView(world, user);
    }),

    get('/users/me', signedIn, {}, ({ world, user }) => accountView(world, user)),

    patch(
      '/users/me',
      signedIn,
      partly({
        firstName: text({ min: 1, max: 100 }),
        lastName: text({ min: 1, max: 100 }),
        phone,
        location: text({ max: 200 }),
        postcode,
        profileImage: picture,
        notifyOnSale: flag(),
        showPublicProfile: flag(),
        preferences: anyRecord(),
      }),
      ({ world, user, body: { preferences = {}, ...body } }) => {
        needOwnPicture(world, body.profileImage, user.profileImage);
        changePreferences(world, user, preferences);
        Object.assign(user, body);
        user.postcode = user.postcode.trim().toUpperCase();
        return accountView(world, user);
      },
    ),

    del('/users/me', signedIn, { confirmation: oneOf(['DELETE']) }, ({ world, user }) =>
      closeAccount(world, user),
    ),

    patch(
      '/users/me/introduction',
      signedIn,
      {
        action: oneOf(['tour_completed', 'tour_skipped', 'services_dismissed']),
        version: number({ min: 1, whole: true }),
      },
      ({ user, body: { action, version } }) => {
        const at = now();
        if (action === 'services_dismissed') user.preferences.dealerServicesNoticeV1 = { version, at };
        else user.preferences.guidedTour = { action, version, at };
      },
    ),

    post(
      '/users/me/address-verification/start',
      signedIn,
      {
        address: text({ min: 5, max: 300, says: 'Please enter your full residential address to continue.' }),
      },
      ({ world, user, body }) => {
        const code = String(randomInt(100_000, 1_000_000));
        const address = body.address.trim();
        const expiresAt = Date.now() + CODE_LIFETIME_MS;
        addressChecksIn(world).set(user.id, { address, code, expiresAt, triesLeft: CODE_TRIES });
        world.outbox.send({
          to: user.email,
          subject: 'Your address verification code',
          text: [`Type this code in Velostra to verify ${address}.`, 'It works for 15 minutes.'],
          code,
        });
        return { message: `We sent a 6-digit code to ${user.email}.` };
      },
    ),

    post('/users/me/address-verification/confirm', signedIn, { code: text() }, ({ world, user, body }) => {
      const check = addressChecksIn(world).get(user.id);
      const open = check && check.triesLeft > 0 && check.expiresAt > Date.now();
      if (!open || check.code !== body.code.trim()) {
        if (check) check.triesLeft -= 1;
        return refuse(400, 'Incorrect or expired code. Please try again.');
      }
      addressChecksIn(world).delete(user.id);
      user.address = check.address;
      user.addressVerifiedAt = now();
      return { isAddressVerified: true };
    }),

    patch(
      '/users/dealer-profile',
      signedIn,
      partly({
        companyName: text({ min: 1, max: 200 }),
        vatNumber: text({ max: 40 }),
        registrationNumber: text({ max: 20 }),
        businessAddress: text({ max: 300 }),
        phone,
        website: text({ max: 300 }),
        description: text({ max: 2000 }),
        openingHours: record(dayFields),
        financeOffered: flag(),
        warrantyOffered: flag(),
        warrantyDetails: orNull(text({ max: 2000 })),
        deliveryServicesEnabled: flag(),
        inspectionServicesEnabled: flag(),
        logo: picture,
      }),
      ({ world, user, body }) => {
        refuseStaff(world, user);
        if (user.role !== 'DEALER') refuse(403, 'Create a Partner Account to keep a business profile.');
        const dealership = ownDealership(world, user.id) ?? newDealership(user.id);
        needOwnPicture(world, body.logo, dealership.profile.logo);
        dealershipsIn(world).set(user.id, dealership);
        return Object.assign(dealership.profile, body);
      },
    ),
  ],
};
