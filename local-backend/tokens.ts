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

/** Who sends a request. `restricted` until the account is validated, unless a super-admin impersonates it. */
export interface SignedInUser extends UserRow {
  restricted: boolean;
}

interface Claims {
  use: 'access' | 'refresher';
  sub: number;
  exp: number;
  impersonated: boolean;
}

export class Tokens {
  private readonly secret: string;

  constructor(
    private readonly db: Database,
    private readonly accessSeconds: number,
  ) {
    db.run(`INSERT OR IGNORE INTO setting VALUES ('tokenSecret', ?)`, randomBytes(32).toString('base64url'));
    this.secret = db.get<{ value: string }>(`SELECT value FROM setting WHERE name = 'tokenSecret'`)!.value;
  }

  issue(user: UserRow, impersonated = false): TokenPair {
    const now = Math.floor(Date.now() / 1000);
    const claims: Claims & AccessTokenClaims = {
      use: 'access',
      sub: user.id,
      impersonated,
      exp: now + this.accessSeconds,
      username: `${user.firstName} ${user.lastName}`.trim() || user.email,
      roles: user.validated ? [] : ['restricted'],
      accountEquipos: this.grantTexts(user.email),
      superAdmin: user.superAdmin,
    };
    const expiresAt = now + REFRESHER_SECONDS;
    const refresherToken = this.sign({
      use: 'refresher',
      sub: user.id,
      impersonated,
      exp: expiresAt,
      jti: randomBytes(16).toString('hex'),
    });
    this.db.run('DELETE FROM refresher WHERE expiresAt < ?', now);
    this.db.insert('refresher', { hash: hashToken(refresherToken), userId: user.id, impersonated, expiresAt });
    return { accessToken: this.sign(claims), refresherToken };
  }

  /** The sender of a request, or nobody for a token that is missing, expired or void. */
  readUser(accessToken: string): SignedInUser | undefined {
    const claims = this.verify(accessToken, 'access');
    const user = claims && this.findActive(claims.sub);
    return user && { ...user, restricted: !user.validated && !claims.impersonated };
  }

  renew(refresherToken: string): TokenPair | undefined {
    const claims = this.verify(refresherToken, 'refresher');
    const isStored = !!this.db.get('SELECT hash FROM refresher WHERE hash = ?', hashToken(refresherToken));
    const user = claims && isStored ? this.findActive(claims.sub) : undefined;
    return user && this.issue(user, claims?.impersonated);
  }

  revokeAll(userId: number): void {
    this.db.run('DELETE FROM refresher WHERE userId = ?', userId);
  }

  revoke(refresherToken: string): void {
    this.db.run('DELETE FROM refresher WHERE hash = ?', hashToken(refresherToken));
  }

  private findActive(id: number): UserRow | undefined {
    return this.db.get<UserRow>('SELECT * FROM user WHERE id = ? AND NOT blocked', id);
  }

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

  private verify(token: string, use: Claims['use']): Claims | undefined {
    const end = token.lastIndexOf('.');
    const content = token.slice(0, end);
    if (end < 0 || !equalTexts(token.slice(end + 1), this.signatureOf(content))) return undefined;
    const claims = JSON.parse(Buffer.from(content.split('.')[1], 'base64url').toString()) as Claims;
    return claims.use === use && claims.exp > Date.now() / 1000 ? claims : undefined;
  }

  private signatureOf(content: string): string {
    return createHmac('sha256', this.secret).update(content).digest('base64url');
  }
}

export function hashToken(token: string): string {
  return createHash('sha256').update(token).digest('hex');
}

export function hashPassword(password: string, salt = randomBytes(16).toString('hex')): string {
  return `${salt}:${scryptSync(password, salt, 32).toString('hex')}`;
}

export function isPassword(password: string, hash: string): boolean {
  return equalTexts(hashPassword(password, hash.split(':')[0]), hash);
}

function equalTexts(a: string, b: string): boolean {
  const [first, second] = [Buffer.from(a), Buffer.from(b)];
  return first.length === second.length && timingSafeEqual(first, second);
}
