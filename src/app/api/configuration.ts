/*
 * Keeps a client's address, encoder and credentials, and chooses header values for its requests.
 * The constructor puts a reader of `accessToken` under each bearer name, and `lookupCredential`
 * resolves it when a request is built.
 */
import type { HttpParameterCodec } from '@angular/common/http';
import { InjectionToken } from '@angular/core';

/** The back end's address, for set-ups that provide no `ApiConfiguration` or one without it. */
export const BASE_PATH = new InjectionToken<string>('basePath');

type Credential = string | (() => string | undefined);

export interface ApiConfigurationParameters {
  apiKeys?: Record<string, string>;
  username?: string;
  password?: string;
  accessToken?: Credential;
  basePath?: string;
  withCredentials?: boolean;
  encoder?: HttpParameterCodec;
  credentials?: Record<string, Credential>;
}

/** What all services of one REST client share. */
export class ApiConfiguration implements ApiConfigurationParameters {
  /** Names the credential that the operations carry. */
  readonly bearer: string;
  apiKeys?: Record<string, string>;
  username?: string;
  password?: string;
  accessToken?: Credential;
  basePath?: string;
  withCredentials?: boolean;
  encoder?: HttpParameterCodec;
  credentials: Record<string, Credential>;

  constructor(parameters: ApiConfigurationParameters = {}, bearers: readonly string[] = ['bearer']) {
    Object.assign(this, parameters);
    [this.bearer] = bearers;
    // Reads the field at lookup, so a token assigned after construction still counts.
    const accessToken = () => valueOf(this.accessToken);
    // Credentials from the parameters come last and so replace the access token under the same
    // name.
    this.credentials = { ...Object.fromEntries(bearers.map((name) => [name, accessToken])), ...parameters.credentials };
  }

  selectHeaderContentType(types: readonly string[]): string | undefined {
    // JSON wins over order: ['text/plain', 'application/json'] gives 'application/json'. Without
    // JSON the first entry is taken, and an empty list gives undefined.
    return types.find((type) => this.isJsonMime(type)) ?? types[0];
  }

  selectHeaderAccept(types: readonly string[]): string | undefined {
    return this.selectHeaderContentType(types);
  }

  isJsonMime(mime: string | null): boolean {
    // Parameters and +json suffixes match, as in 'application/problem+json; charset=utf-8', but
    // 'text/json' doesn't.
    return mime !== null && /^(application\/json|[^;/ \t]+\/[^;/ \t]+[+]json)[ \t]*(;.*)?$/i.test(mime);
  }

  lookupCredential(name: string): string | undefined {
    return valueOf(this.credentials[name]);
  }
}

const valueOf = (credential?: Credential) => (typeof credential === 'function' ? credential() : credential);
