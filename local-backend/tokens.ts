/*
 * Signs, checks, renews and revokes the token pairs that tell who sends a request, and hashes
 * passwords. Both tokens are JWTs signed with one secret from the setting table. An access token
 * stands on its signature, expiry and the user's present row, while a refresher also needs its
 * hash in the refresher table. Deleting such rows therefore stops renewal, but access tokens
 * already handed out last until they expire.
 */
import { createHash, createHmac, randomBytes, scryptSync, timingSafeEqual } from 'node:crypto';
import type { AccessTokenClaims, TokenPair } from '../src/app/api/model/registration.model';
import type { Database } from './database';

const REFRESHER_SECONDS = 30 * 24 * 3600;

export interface UserRow {
  id: number;
  email: string;
  firstName: string;
  lastName: string;
  passwordHash: string;
  validated: boolean;
  blocked: boolean;
  superAdmin: boolean;
}

/** Who sends a request. */
export interface SignedInUser extends UserRow {
  /** Signed in before the account was validated, and not by a super-admin. */
  restricted: boolean;
  /** The super-admin who acts as this user. */
  impersonatorId?: number;
}

/**
 * Both kinds are signed with the same secret, so use is what keeps a refresher from passing as an
 * access token. exp counts seconds, not milliseconds.
 */
interface Claims {
  use: 'access' | 'refresher';
  sub: number;
  exp: number;
  impersonatorId?: number;
}

export class Tokens {
  private readonly secret: string;

  constructor(
    private readonly db: Database,
    private readonly accessSeconds: number,
  ) {
    // Only the first start stores a secret; later the insert is ignored and the stored one is read
    // back, so tokens outlive a restart.
    db.run(`INSERT OR IGNORE INTO setting VALUES ('tokenSecret', ?)`, randomBytes(32).toString('base64url'));
    this.secret = db.get<{ value: string }>(`SELECT value FROM setting WHERE name = 'tokenSecret'`)!.value;
  }

  /** The pair of an impersonation ends with the super-admin's own sign-ins. */
  issue(user: UserRow, impersonatorId?: number): TokenPair {
    const now = Math.floor(Date.now() / 1000);
    const claims: Claims & AccessTokenClaims = {
      use: 'access',
      sub: user.id,
      impersonatorId,
      exp: now + this.accessSeconds,
      username: `${user.firstName} ${user.lastName}`.trim() || user.email,
      roles: user.validated ? [] : ['restricted'],
      accountEquipos: user.validated || impersonatorId ? this.grantTexts(user.email) : [],
      superAdmin: user.superAdmin,
    };
    const expiresAt = now + REFRESHER_SECONDS;
    // The random jti keeps two refreshers issued to one user in the same second from being equal
    // and sharing a hash.
    const refresherToken = this.sign({
      use: 'refresher',
      sub: user.id,
      impersonatorId,
      exp: expiresAt,
      jti: randomBytes(16).toString('hex'),
    });
    this.db.run('DELETE FROM refresher WHERE expiresAt < ?', now);
    // An impersonation is filed under the super-admin's id, so revokeAll for the impersonated user
    // leaves it alone.
    this.db.insert('refresher', {
      hash: hashToken(refresherToken),
      userId: impersonatorId ?? user.id,
      impersonated: impersonatorId !== undefined,
      expiresAt,
    });
    return { accessToken: this.sign(claims), refresherToken };
  }

  /** The sender of a request, or nobody for a token that is missing, expired or void. */
  readUser(accessToken: string): SignedInUser | undefined {
    const claims = this.verify<AccessTokenClaims>(accessToken, 'access');
    // The row is read at every request, so blocking a user works at once, whatever his token says.
    const user = claims && this.findUser(claims);
    if (!user) return undefined;
    const { impersonatorId, roles } = claims;
    // Taken from the token, not from the row: a user validated meanwhile stays restricted until
    // his pair is renewed.
    return { ...user, impersonatorId, restricted: !impersonatorId && roles.includes('restricted') };
  }

  /** The user as he is now, or nobody if he, or who acts as him, may no longer do anything. */
  readAgain(user: SignedInUser): SignedInUser | undefined {
    const current = this.findUser({ sub: user.id, impersonatorId: user.impersonatorId });
    return current && { ...user, ...current };
  }

  /**
   * Claims are built anew from the present row, so changed grants arrive with the new pair.
   */
  renew(refresherToken: string): TokenPair | undefined {
    const claims = this.verify(refresherToken, 'refresher');
    const isStored = !!this.db.get('SELECT hash FROM refresher WHERE hash = ?', hashToken(refresherToken));
    const user = claims && isStored ? this.findUser(claims) : undefined;
    return user && this.issue(user, claims?.impersonatorId);
  }

  revokeAll(userId: number): void {
    this.db.run('DELETE FROM refresher WHERE userId = ?', userId);
  }

  revoke(refresherToken: string): void {
    this.db.run('DELETE FROM refresher WHERE hash = ?', hashToken(refresherToken));
  }

  /** Nobody, if the user or the super-admin who acts as him has been blocked or deleted. */
  private findUser({ sub, impersonatorId }: Pick<Claims, 'sub' | 'impersonatorId'>): UserRow | undefined {
    const findActive = (id: number) => this.db.get<UserRow>('SELECT * FROM user WHERE id = ? AND NOT blocked', id);
    return impersonatorId && !findActive(impersonatorId)?.superAdmin ? undefined : findActive(sub);
  }

  /**
   * Team account 5 with two grants becomes "5:create_game,view_game".
   */
  private grantTexts(email: string): string[] {
    return this.db
      .all<{ id: number; grants: string[] }>(
        `SELECT accountEquipo.id, grants FROM member JOIN accountEquipo ON accountEquipo.id = accountEquipoId
         WHERE userEmail = ? AND NOT deleted ORDER BY accountEquipo.id`,
        email,
      )
      .map(({ id, grants }) => `${id}:${grants.join(',')}`);
  }

  private sign(claims: Claims & { jti?: string }): string {
    const content = [{ alg: 'HS256', typ: 'JWT' }, claims]
      .map((part) => Buffer.from(JSON.stringify(part)).toString('base64url'))
      .join('.');
    return `${content}.${this.signatureOf(content)}`;
  }

  private verify<More>(token: string, use: Claims['use']): (Claims & More) | undefined {
    const end = token.lastIndexOf('.');
    const content = token.slice(0, end);
    // The signature is checked before parsing, so a garbled token yields undefined instead of an
    // exception from JSON.parse.
    if (end < 0 || !equalTexts(token.slice(end + 1), this.signatureOf(content))) return undefined;
    const claims = JSON.parse(Buffer.from(content.split('.')[1], 'base64url').toString()) as Claims & More;
    return claims.use === use && claims.exp > Date.now() / 1000 ? claims : undefined;
  }

  private signatureOf(content: string): string {
    return createHmac('sha256', this.secret).update(content).digest('base64url');
  }
}

/**
 * Unsalted, since a row is looked up by the hash of the token.
 */
export function hashToken(token: string): string {
  return createHash('sha256').update(token).digest('hex');
}

export function hashPassword(password: string, salt = randomBytes(16).toString('hex')): string {
  // 32 hex digits of salt, a colon and 64 of key make 97 characters.
  return `${salt}:${scryptSync(password, salt, 32).toString('hex')}`;
}

export function isPassword(password: string, hash: string): boolean {
  // The salt is cut from the stored text, so hashing the right password again gives the same text.
  return equalTexts(hashPassword(password, hash.split(':')[0]), hash);
}

function equalTexts(a: string, b: string): boolean {
  const [first, second] = [Buffer.from(a), Buffer.from(b)];
  // timingSafeEqual throws on different lengths, so these are compared first.
  return first.length === second.length && timingSafeEqual(first, second);
}
