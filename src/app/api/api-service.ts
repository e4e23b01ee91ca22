/*
 * Turns a table of operations into an injectable service class whose methods send HTTP requests.
 * `apiService` puts one method for each table entry on a new class's prototype. Such a method
 * hands its arguments, by position, to `send`, which checks them, fills the path, builds query,
 * headers and context, and passes all that to HttpClient. Address, encoder and credentials come
 * from a configuration object, which services share when it is provided by injection. As `inject`
 * runs in field initialisers and the constructor, a service has to be created in an injection
 * context.
 */
import {
  HttpClient,
  HttpContext,
  HttpContextToken,
  HttpHeaders,
  type HttpParameterCodec,
  HttpParams,
} from '@angular/common/http';
import { inject, type InjectionToken } from '@angular/core';
import type { Observable } from 'rxjs';
import { ApiConfiguration, BASE_PATH } from './configuration';
import type { Operation, RequestOptions } from './operation';
import { ApiParameterCodec } from './parameter-codec';

/** Whether a request only reads, so that it can be given up and sent again. Null where its verb tells. */
export const IS_READ = new HttpContextToken<boolean | null>(() => null);

/** Where the services of a REST client find what they share. */
export interface ApiClient {
  readonly configuration: new () => ApiConfiguration;
  readonly basePath: InjectionToken<string>;
}

const mainClient: ApiClient = { configuration: ApiConfiguration, basePath: BASE_PATH };

/** Builds and sends the requests of every REST service. */
export class ApiService {
  readonly httpClient = inject(HttpClient);
  readonly basePath: string = 'http://localhost';
  readonly defaultHeaders = new HttpHeaders();
  readonly configuration: ApiConfiguration;
  readonly encoder: HttpParameterCodec;

  constructor({ configuration, basePath }: ApiClient) {
    this.configuration = inject(configuration, { optional: true }) ?? new configuration();
    // The configuration's own address comes first, then the token's, then localhost. The result is
    // written back, so services that share the configuration read the same address afterwards.
    this.configuration.basePath ??= inject(basePath, { optional: true }) ?? this.basePath;
    this.encoder = this.configuration.encoder ?? new ApiParameterCodec();
  }

  /** `values` are the operation's arguments, then observe, reportProgress and options. */
  protected send(name: string, operation: Operation, values: unknown[]): Observable<unknown> {
    const { verb, path, args, required, query, body, isRead, accept } = operation;
    // Arguments match names by position: args ['id', 'season'] with values [7, 2, 'response'] give
    // { id: 7, season: 2 }, and 'response' is left for the trailing part.
    const given = Object.fromEntries(args.map((arg, index) => [arg, values[index]]));
    // Zero, false and an empty string count as given. The error is thrown by the call itself,
    // before there is an Observable to subscribe to.
    const missing = required.find((arg) => given[arg] == null);
    if (missing) throw new Error(`Required parameter ${missing} was null or undefined when calling ${name}.`);

    // To pass options, a caller has to fill the places before them. There undefined takes the
    // default, null doesn't.
    const [observe = 'body', reportProgress = false, options] = values.slice(args.length) as Trailing;
    const acceptType = options?.httpHeaderAccept ?? this.configuration.selectHeaderAccept(accept);
    // Encoding keeps a value inside its path segment: 'a/b' becomes 'a%2Fb'.
    const filledPath = path.replace(/{(\w+)}/g, (_, place) => encodeURIComponent(String(given[place])));
    return this.httpClient.request(verb, this.configuration.basePath + filledPath, {
      body: body ? given[body] : null,
      params: query.reduce(
        (params, key) => (given[key] == null ? params : this.addToHttpParams(params, given[key], key)),
        new HttpParams({ encoder: this.encoder }),
      ),
      headers: this.headers(operation, acceptType),
      context: new HttpContext().set(IS_READ, isRead),
      responseType: acceptType?.startsWith('text') ? 'text' : 'json',
      withCredentials: this.configuration.withCredentials,
      observe,
      reportProgress,
    });
  }

  private headers({ body, isPublic }: Operation, accept?: string): HttpHeaders {
    let headers = this.defaultHeaders;
    // Looked up for each request, so a credential given as a function can change between two
    // calls. An empty one sets no header.
    const credential = isPublic ? undefined : this.configuration.lookupCredential(this.configuration.bearer);
    if (credential) headers = headers.set('Authorization', `Bearer ${credential}`);
    if (accept !== undefined) headers = headers.set('Accept', accept);
    return body ? headers.set('Content-Type', 'application/json') : headers;
  }

  /** A record spreads into one parameter a field, without the operation's own key. */
  addToHttpParams(params: HttpParams, value: unknown, key?: string): HttpParams {
    const isRecord = typeof value === 'object' && !(value instanceof Date);
    return this.addToHttpParamsRecursive(params, value, isRecord ? undefined : key);
  }

  addToHttpParamsRecursive(params: HttpParams, value: unknown, key?: string): HttpParams {
    if (value === null || value === undefined) return params;
    if (Array.isArray(value)) {
      // Items repeat their key: a field ids: [3, 4] gives ids=3&ids=4.
      return value.reduce<HttpParams>((all, item) => this.addToHttpParamsRecursive(all, item, key), params);
    }
    if (value instanceof Date) {
      if (key === undefined) throw new Error('key may not be null if value is Date');
      // Only the day is sent, and it is the UTC day.
      return params.append(key, value.toISOString().slice(0, 10));
    }
    if (typeof value === 'object') {
      // Nested fields are joined with dots: { range: { from: 1 } } gives range.from=1, since only
      // the outermost level has no key.
      return Object.entries(value).reduce(
        (all, [field, item]) => this.addToHttpParamsRecursive(all, item, key === undefined ? field : `${key}.${field}`),
        params,
      );
    }
    if (key === undefined) throw new Error('key may not be null if value is not object or array');
    return params.append(key, value as string | number | boolean);
  }
}

type Trailing = [observe?: 'body' | 'response' | 'events', reportProgress?: boolean, options?: RequestOptions];

type MethodsOf<Table> = {
  readonly [Name in keyof Table]: Table[Name] extends { method?: infer Method } ? NonNullable<Method> : never;
};

/** The base class of a service that has one method for each operation of the table. */
export function apiService<Table extends Record<string, Operation>>(
  operations: Table,
  client = mainClient,
): new () => ApiService & MethodsOf<Table> {
  // A class of its own for each table keeps the methods off ApiService, and so off the other
  // services.
  class ResourceService extends ApiService {
    constructor() {
      super(client);
    }
  }
  // The methods are plain functions, not arrows, so that `this` is the service they are called on.
  const methods = Object.entries(operations).map(([name, operation]) => [
    name,
    function (this: ResourceService, ...values: unknown[]) {
      return this.send(name, operation, values);
    },
  ]);
  // An operation named like an inherited member, such as `send`, would hide that member.
  Object.assign(ResourceService.prototype, Object.fromEntries(methods));
  return ResourceService as unknown as new () => ApiService & MethodsOf<Table>;
}
