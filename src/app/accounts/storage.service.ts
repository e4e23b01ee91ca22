/*
 * Reads and writes sign-in data through one `KeyValueStore`, and turns tokens into their claims.
 * The super admin's access token and the selected team account's id are also held in fields, for
 * callers that can't wait for a promise. Saving sets the field before the store, so both getters
 * show the new value at once. A sign-out emits `tokensWiped$` first, on which `SessionService`
 * starts a new session, and then removes the stored entries.
 */
import { inject, Injectable } from '@angular/core';
import { defer, type Observable, Subject } from 'rxjs';
import type { AccessTokenClaims, TokenPair, User } from '../api/model/registration.model';
import type { CoreService } from '../core/core.service';
import { Logger } from '../core/logger';
import { KeyValueStore } from './key-value-store';

/** Keeps the sign-in data on the device: token pairs, the signed-in user and the selected team account. */
@Injectable({ providedIn: 'root' })
export class StorageService {
  /**
   * Devices hold data under these names: after a change, a stored token, user or selection would
   * no longer be found.
   */
  static readonly ACCESS_TOKEN_KEY = 'VEL_ACCESS_TOKEN';
  static readonly REFRESHER_TOKEN_KEY = 'VEL_REFRESHER_TOKEN';
  static readonly SUPER_ADMIN_ACCESS_TOKEN_KEY = 'SUPER_ADMIN_VEL_ACCESS_TOKEN';
  static readonly SUPER_ADMIN_REFRESHER_TOKEN_KEY = 'SUPER_ADMIN_VEL_REFRESHER_TOKEN';
  static readonly USER_STORAGE_KEY = 'VEL_COMMON_USER';
  static readonly ACCOUNT_EQUIPO_STORAGE_KEY = 'VEL_COMMON_ACCOUNT_EQUIPO';

  /** For the keys that other services keep. */
  readonly storage = new KeyValueStore((message, error) => this.logger.error(message, error));
  /** Tells of a sign-out at once, before the device has removed anything. */
  readonly tokensWiped$ = new Subject<void>();
  /**
   * Set after `storage`, whose callback reads it only when an error is reported.
   */
  private readonly logger = inject(Logger);

  /**
   * Filled by `saveSuperAdminToken` alone, not from the store: null after a start, even when the
   * device holds a token.
   */
  private superAdminAccessToken: string | null = null;
  /**
   * Null as long as no id was saved or read from the store, and `isSelected` is false for every id
   * until then.
   */
  private selectedAccountEquipoId: number | null = null;

  initCore(_core: CoreService): void {}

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

  async saveToken({ accessToken, refresherToken }: TokenPair): Promise<void> {
    await this.storage.setMany([
      [StorageService.ACCESS_TOKEN_KEY, accessToken],
      [StorageService.REFRESHER_TOKEN_KEY, refresherToken],
    ]);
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

  /**
   * `defer` reads the store at each subscription, not when the method is called.
   */
  getAccessTokenAsObservable(): Observable<string | null> {
    return defer(() => this.getAccessTokenAsPromise());
  }

  /**
   * Null without a token; rejects when the token can't be decoded.
   */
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
    // Has to come before the first `await`: work that waits in `duringSession` is then outdated
    // even if it finishes during the removal.
    this.tokensWiped$.next();
    this.superAdminAccessToken = null;
    await this.storage.removeMany([
      StorageService.REFRESHER_TOKEN_KEY,
      StorageService.ACCESS_TOKEN_KEY,
      StorageService.USER_STORAGE_KEY,
      StorageService.SUPER_ADMIN_ACCESS_TOKEN_KEY,
      StorageService.SUPER_ADMIN_REFRESHER_TOKEN_KEY,
    ]);
  }

  /**
   * Leaves the user's own pair and emits nothing, so the session goes on.
   */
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
    // An id of 0 counts as none, like null.
    if (this.selectedAccountEquipoId) return this.selectedAccountEquipoId;
    const stored = await this.storage.get<number>(StorageService.ACCOUNT_EQUIPO_STORAGE_KEY);
    // An id saved while the store was being read wins: with 5 stored and 9 saved meanwhile, the
    // field stays at 9.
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
    // Base64url writes - and _ where `atob` expects + and /, and usually leaves out the padding.
    const base64 = text.replace(/-/g, '+').replace(/_/g, '/');
    // A single leftover character carries 6 bits, too few for a byte. Other lengths are padded up
    // to a multiple of 4: 6 characters become 8.
    if (base64.length % 4 === 1) throw new Error('Illegal base64url string!');
    const bytes = atob(base64.padEnd(Math.ceil(base64.length / 4) * 4, '='));
    // `atob` gives one character per byte, but é takes two bytes in UTF-8, so the bytes are
    // decoded once more. `fatal` makes malformed bytes throw instead of turning into replacement
    // characters.
    return new TextDecoder('utf-8', { fatal: true }).decode(Uint8Array.from(bytes, (byte) => byte.charCodeAt(0)));
  }
}
