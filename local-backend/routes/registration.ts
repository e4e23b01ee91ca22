/*
 * Registers the routes for sign-in, registration, mailed codes, profiles and the super-admin's
 * work on users. Sign-in, registration and impersonation issue a token pair, while a password
 * change or a block revokes the user's tokens. Mailed codes are written by one helper and read by
 * another, each bound to a purpose. Team memberships are keyed by e-mail address, so routes that
 * change or delete a user touch them only if that user has proven the address.
 */
import { randomBytes } from 'node:crypto';
import type {
  CreateUserDto,
  EmailDto,
  LoginDto,
  LoginWithRefresherDto,
  ResetPasswordDto,
  User,
  VerificationDto,
} from '../../src/app/api/model/registration.model';
import type { Backend } from '../backend';
import { Refusal } from '../refusal';
import { email, flag, record, text } from '../schemas';
import { hashPassword, hashToken, isPassword, type UserRow } from '../tokens';

const BASE = '/api/v1/registration';
/**
 * Applies to registration; a password chosen through a recovery code needs just one character.
 */
const MINIMUM_PASSWORD = 8;
/**
 * One hour. A code exactly that old still works, because the comparison is strict.
 */
const RECOVERY_MILLISECONDS = 3_600_000;
/**
 * The mark is not stored: toUser puts it in front of the address it shows, and changeEmail cuts it
 * off again.
 */
export const BLOCKED_MARK = 'BLOCKED-';

/**
 * The fields a client may write. The handlers spread the body into the row, so adding validated,
 * blocked or superAdmin here would let users set them.
 */
const userFields = {
  email,
  firstName: text,
  lastName: text,
  street: text,
  city: text,
  postalCode: text,
  country: text,
  lang: text,
  imageUrl: text,
  receiveNewsletter: flag,
  endGameNotifications: flag,
  swapFieldHalftime: flag,
};

export function registrationRoutes({ route, db, tokens, outbox }: Backend): void {
  // Trims as registration does before storing, so spaces around an address do not hide an existing
  // user.
  const findByEmail = (address: string) => db.get<UserRow>('SELECT * FROM user WHERE email = ?', address.trim());

  const findById = (id: number) => {
    const user = db.get<UserRow>('SELECT * FROM user WHERE id = ?', id);
    if (!user) throw new Refusal(404, 'This user does not exist.');
    return user;
  };

  // Only the hash is stored; the code itself leaves in the mail. Its 24 random bytes make 32
  // characters that fit into a link unescaped.
  const mailCode = (user: UserRow, purpose: 'validate' | 'recover', subject: string, page: string) => {
    const code = randomBytes(24).toString('base64url');
    db.insert('mailCode', { hash: hashToken(code), userId: user.id, purpose, createdAt: Date.now() });
    outbox.mail(user.email, subject, `${page}?code=${code}`);
  };

  // The purpose is part of the search, so a validation code cannot change a password. Neither age
  // nor use is handled here: the caller decides on both.
  const readCode = (code: string, purpose: 'validate' | 'recover') => {
    const stored = db.get<{ userId: number; createdAt: number }>(
      'SELECT * FROM mailCode WHERE hash = ? AND purpose = ?',
      hashToken(code),
      purpose,
    );
    if (!stored) throw new Refusal(400, 'This link is not valid.');
    return stored;
  };

  route<LoginDto>(
    'POST',
    `${BASE}/login/tenant/:name`,
    'public',
    ({ body }) => {
      const user = findByEmail(body.email);
      // An unknown address, a blocked user and a wrong password share one answer.
      if (!user || user.blocked || !isPassword(body.password, user.passwordHash)) {
        throw new Refusal(400, 'Wrong e-mail or password.');
      }
      return tokens.issue(user);
    },
    record({ email: text, password: text }, ['email', 'password']),
  );

  route<LoginWithRefresherDto | undefined>('POST', `${BASE}/loginwithrefresher`, 'public', ({ body }) => {
    // A missing body or a null token takes the same way to the 401 as an invalid one.
    const pair = tokens.renew(String(body?.refresherToken ?? ''));
    if (!pair) throw new Refusal(401, 'Please sign in again.');
    return pair;
  });

  route<CreateUserDto>(
    'POST',
    `${BASE}/register/tenant/:name`,
    'public',
    ({ body }) => {
      if (findByEmail(body.email)) throw new Refusal(409, 'This e-mail address is already registered.');
      const passwordHash = hashPassword(body.password);
      // The insert yields the id; reading the row back gives the mail and the tokens a complete
      // user.
      const user = findById(db.insert('user', { ...body, email: body.email.trim(), passwordHash }));
      mailCode(user, 'validate', 'Validate your account', '/auth/register-success');
      return tokens.issue(user);
    },
    record({ ...userFields, password: { ...text, minLength: MINIMUM_PASSWORD } }, ['email', 'password']),
  );

  // The code is neither removed nor checked for age, so the link can be opened again.
  route<VerificationDto>(
    'POST',
    `${BASE}/verify`,
    'public',
    ({ body }) => db.update('user', readCode(body.verificationCode, 'validate').userId, { validated: true }),
    record({ verificationCode: text }, ['verificationCode']),
  );

  route<EmailDto>(
    'POST',
    `${BASE}/recover/tenant/:name`,
    'public',
    ({ body }) => {
      const user = findByEmail(body.email);
      // For an unknown or blocked address nothing is sent, but the answer is the same as for a
      // known one.
      if (user && !user.blocked) mailCode(user, 'recover', 'Choose a new password', '/auth/recover');
    },
    record({ email: text }, ['email']),
  );

  route<ResetPasswordDto>(
    'POST',
    `${BASE}/changepassword`,
    'public',
    ({ body }) => {
      const { userId, createdAt } = readCode(body.verificationCode, 'recover');
      if (createdAt + RECOVERY_MILLISECONDS < Date.now()) throw new Refusal(400, 'This link has expired.');
      // Whoever has this code reads the mails to this address.
      db.update('user', userId, { passwordHash: hashPassword(body.newPassword), validated: true });
      // Removes the user's other recovery codes too, so an older mail cannot undo the new
      // password.
      db.run(`DELETE FROM mailCode WHERE userId = ? AND purpose = 'recover'`, userId);
      // Sign-ins made with the old password end here.
      tokens.revokeAll(userId);
    },
    record({ verificationCode: text, newPassword: { ...text, minLength: 1 } }, ['verificationCode', 'newPassword']),
  );

  route('GET', `${BASE}/user/:uid`, 'newcomer', ({ id }) => toUser(findById(id('uid'))));

  route<Partial<User>>(
    'PUT',
    `${BASE}/user/:uid`,
    'newcomer',
    ({ user: sender, body: { email: address, ...changes }, id }) => {
      const user = findById(id('uid'));
      db.update('user', user.id, changes);
      // An address sent by anybody else is ignored without an error.
      if (sender.superAdmin && address) changeEmail(user, address.trim());
      return toUser(findById(user.id));
    },
    record(userFields),
  );

  /** Anybody can register with an invited address: until it is proven, the memberships there are somebody else's. */
  const ownsMemberships = ({ validated }: UserRow) => validated;

  /**
   * Members are known by e-mail, so they follow, and take the place of an invitation to the new address. Taking the
   * mark out of a blocked address lets the user in again.
   */
  const changeEmail = (user: UserRow, address: string) => {
    // The block stays only if the mark is sent back with the address; the same address without it
    // clears the flag.
    const blocked = user.blocked && address.startsWith(BLOCKED_MARK);
    const newEmail = blocked ? address.slice(BLOCKED_MARK.length) : address;
    const owner = findByEmail(newEmail);
    // The user himself may be the owner found, so saving an unchanged address passes.
    if (owner && owner.id !== user.id) throw new Refusal(409, 'This e-mail address is already registered.');
    if (ownsMemberships(user)) {
      // If the new address already has a membership that clashes, REPLACE drops that row in favour
      // of the one moved here.
      db.run('UPDATE OR REPLACE member SET userEmail = ? WHERE userEmail = ?', newEmail, user.email);
    }
    db.update('user', user.id, { email: newEmail, blocked });
  };

  route('DELETE', `${BASE}/user/:uid`, 'newcomer', ({ id }) => {
    const user = findById(id('uid'));
    // An unproven user leaves the memberships behind for whoever proves the address later.
    if (ownsMemberships(user)) db.run('DELETE FROM member WHERE userEmail = ?', user.email);
    db.run('DELETE FROM user WHERE id = ?', user.id);
  });

  route('GET', `${BASE}/users`, 'superAdmin', () => db.all<UserRow>('SELECT * FROM user ORDER BY id').map(toUser));

  route('DELETE', `${BASE}/block/user/:uid`, 'superAdmin', ({ id }) => {
    const user = findById(id('uid'));
    // The flag stops new sign-ins; revoking ends those that exist.
    db.update('user', user.id, { blocked: true });
    tokens.revokeAll(user.id);
  });

  route('POST', `${BASE}/impersonate/user/:uid`, 'superAdmin', ({ user: sender, id }) => {
    const user = findById(id('uid'));
    if (user.blocked) throw new Refusal(409, 'This user is blocked.');
    // An impersonator who impersonates again stays the origin: if A acts as B and opens C, the
    // tokens for C name A.
    return tokens.issue(user, sender.impersonatorId ?? sender.id);
  });
}

/** Password and state stay here. */
export function toUser(user: UserRow): User {
  const { passwordHash, validated, blocked, superAdmin, ...shown } = user;
  return { ...(shown as unknown as User), email: blocked ? BLOCKED_MARK + user.email : user.email };
}
