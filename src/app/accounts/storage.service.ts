import { inject, Injectable } from '@angular/core';
import { defer, type Observable } from 'rxjs';
import type { AccessTokenClaims, TokenPair, User } from '../api/model/registration.model';
import type { CoreService } from '../core/core.service';
import { Logger } from '../core/logger';
import { KeyValueStore } from './key-value-store';

/** A request in the name of a user, for one of his team accounts. */
export type TeamAccountRequest<Answer> = (uid: number, aid: number) => Observable<Answer>;

/** Keeps the sign-in data on the device: token pairs, the signed-in user and the selected team account. */
@Injectable({ providedIn: 'root' })
export class StorageService {
  static readonly ACCESS_TOKEN_KEY = 'VEL_ACCESS_TOKEN';
  static readonly REFRESHER_TOKEN_KEY = 'VEL_REFRESHER_TOKEN';
  static readonly SUPER_ADMIN_ACCESS_TOKEN_KEY = 'SUPER_ADMIN_VEL_ACCESS_TOKEN';
  static readonly SUPER_ADMIN_REFRESHER_TOKEN_KEY = 'SUPER_ADMIN_VEL_REFRESHER_TOKEN';
  static readonly USER_STORAGE_KEY = 'VEL_COMMON_USER';
  static readonly ACCOUNT_EQUIPO_STORAGE_KEY = 'VEL_COMMON_ACCOUNT_EQUIPO';

  /** For the keys that other services keep. */
  readonly storage = new KeyValueStore();
  private readonly logger = inject(Logger);

  private sessionNumber = 0;
  private superAdminAccessToken: string | null = null;
  private selectedAccountEquipoId: number | null = null;

  constructor() {
    void this.initStorage();
  }

  initCore(_core: CoreService): void {}

  /**
   * Goes up with every sign-in and sign-out. Whoever waits for an answer notes it first: when it has changed since,
   * the answer belongs to a session that is over and must be dropped.
   */
  get session(): number {
    return this.sessionNumber;
  }

  /** Ends the session of whoever was signed in. */
  beginSession(): number {
    return ++this.sessionNumber;
  }

  /** Fails when `session` is over. */
  assertSession(session: number): void {
    if (session !== this.session) throw new Error('The session ended meanwhile');
  }

  /** Hands on what the work brings, unless the session ends before it is there. */
  async duringSession<T>(work: () => Promise<T>): Promise<T> {
    const { session } = this;
    const result = await work();
    this.assertSession(session);
    return result;
  }

  /**
   * Whom a request is for: the signed-in user, and the selected team account unless the caller names another. The
   * client refuses a request that lacks one of them.
   */
  async requestOwner(accountEquipoId?: number | null): Promise<[uid: number, aid: number]> {
    const [claims, selectedId] = await Promise.all([
      this.getAccessTokenAsObject(),
      this.getSelectedAccountEquipoIdAsPromise(),
    ]);
    return [claims?.sub, accountEquipoId === undefined ? selectedId : accountEquipoId] as [number, number];
  }

  /** After a switch, a late answer belongs to the former team account: it must not get between the new one's data. */
  isSelected(accountEquipoId: number): boolean {
    return accountEquipoId === this.selectedAccountEquipoId;
  }

  get superAdminToken(): string | null {
    return this.superAdminAccessToken;
  }

  get accountEquipoId(): number | null {
    return this.selectedAccountEquipoId;
  }

  get accessToken(): Promise<string | null> {
    return this.getAccessTokenAsPromise();
  }

  get refresherToken(): Promise<string | null> {
    return this.getRefresherTokenAsPromise();
  }

  /** Stores the pair, unless `session` is over. Resolves with whether it was stored. */
  async saveToken({ accessToken, refresherToken }: TokenPair, session = this.session): Promise<boolean> {
    if (session !== this.session) return false;
    await this.storage.setMany([
      [StorageService.ACCESS_TOKEN_KEY, accessToken],
      [StorageService.REFRESHER_TOKEN_KEY, refresherToken],
    ]);
    return session === this.session;
  }

  async saveSuperAdminToken({ accessToken, refresherToken }: TokenPair): Promise<void> {
    this.superAdminAccessToken = accessToken;
    await this.storage.setMany([
      [StorageService.SUPER_ADMIN_ACCESS_TOKEN_KEY, accessToken],
      [StorageService.SUPER_ADMIN_REFRESHER_TOKEN_KEY, refresherToken],
    ]);
  }

  getAccessTokenAsPromise(): Promise<string | null> {
    return this.storage.get(StorageService.ACCESS_TOKEN_KEY);
  }

  getRefresherTokenAsPromise(): Promise<string | null> {
    return this.storage.get(StorageService.REFRESHER_TOKEN_KEY);
  }

  getSuperAdminAccessTokenAsPromise(): Promise<string | null> {
    return this.storage.get(StorageService.SUPER_ADMIN_ACCESS_TOKEN_KEY);
  }

  getSuperAdminRefresherTokenAsPromise(): Promise<string | null> {
    return this.storage.get(StorageService.SUPER_ADMIN_REFRESHER_TOKEN_KEY);
  }

  getAccessTokenAsObservable(): Observable<string | null> {
    return defer(() => this.getAccessTokenAsPromise());
  }

  async getAccessTokenAsObject(): Promise<AccessTokenClaims | null> {
    return this.decodeToken(await this.getAccessTokenAsPromise());
  }

  async getRefresherTokenAsObject(): Promise<AccessTokenClaims | null> {
    return this.decodeToken(await this.getRefresherTokenAsPromise());
  }

  /** Whether a new pair can be asked for. A damaged token is as good as none. */
  async hasRefresherToken(): Promise<boolean> {
    try {
      return (await this.getRefresherTokenAsObject()) !== null;
    } catch {
      return false;
    }
  }

  /** Signs out on the device. The selected team account stays, so that the next sign-in starts from it. */
  async wipeOutTokens(): Promise<void> {
    this.beginSession();
    this.superAdminAccessToken = null;
    await this.storage.removeMany([
      StorageService.REFRESHER_TOKEN_KEY,
      StorageService.ACCESS_TOKEN_KEY,
      StorageService.USER_STORAGE_KEY,
      StorageService.SUPER_ADMIN_ACCESS_TOKEN_KEY,
      StorageService.SUPER_ADMIN_REFRESHER_TOKEN_KEY,
    ]);
  }

  async wipeOutSuperAdminTokens(): Promise<void> {
    this.superAdminAccessToken = null;
    await this.storage.removeMany([
      StorageService.SUPER_ADMIN_ACCESS_TOKEN_KEY,
      StorageService.SUPER_ADMIN_REFRESHER_TOKEN_KEY,
    ]);
  }

  saveUser(user: User): Promise<void> {
    return this.storage.set(StorageService.USER_STORAGE_KEY, user);
  }

  getUserAsPromise(): Promise<User | null> {
    return this.storage.get(StorageService.USER_STORAGE_KEY);
  }

  getUserAsObservable(): Observable<User | null> {
    return defer(() => this.getUserAsPromise());
  }

  async saveSelectedAccountEquipoId(id: number): Promise<void> {
    this.selectedAccountEquipoId = id;
    await this.storage.set(StorageService.ACCOUNT_EQUIPO_STORAGE_KEY, id);
  }

  async getSelectedAccountEquipoIdAsPromise(): Promise<number | null> {
    if (this.selectedAccountEquipoId) return this.selectedAccountEquipoId;
    const stored = await this.storage.get<number>(StorageService.ACCOUNT_EQUIPO_STORAGE_KEY);
    return (this.selectedAccountEquipoId ||= stored);
  }

  getSelectedAccountEquipoIdAsObservable(): Observable<number | null> {
    return defer(() => this.getSelectedAccountEquipoIdAsPromise());
  }

  async removeSelectedAccountEquipoId(): Promise<void> {
    this.selectedAccountEquipoId = null;
    await this.storage.remove(StorageService.ACCOUNT_EQUIPO_STORAGE_KEY);
  }

  /** The payload of a token. Its signature is the back end's business. */
  decodeToken(token: string | null): AccessTokenClaims | null {
    if (!token) return null;
    const parts = token.split('.');
    if (parts.length !== 3) throw new Error('JWT must have 3 parts');
    const payload = this.urlBase64Decode(parts[1]);
    if (!payload) throw new Error('Cannot decode the token');
    return JSON.parse(payload) as AccessTokenClaims;
  }

  urlBase64Decode(text: string): string {
    const base64 = text.replace(/-/g, '+').replace(/_/g, '/');
    if (base64.length % 4 === 1) throw new Error('Illegal base64url string!');
    const bytes = atob(base64.padEnd(Math.ceil(base64.length / 4) * 4, '='));
    return new TextDecoder('utf-8', { fatal: true }).decode(Uint8Array.from(bytes, (byte) => byte.charCodeAt(0)));
  }

  private async initStorage(): Promise<void> {
    try {
      await this.getAccessTokenAsPromise();
    } catch (error) {
      this.logger.error('Error opening the storage', error);
    }
  }
}
