import type { HttpEvent, HttpResponse } from '@angular/common/http';
import type { Observable } from 'rxjs';

export interface RequestOptions {
  /** Replaces the "Accept" value that the operation would choose. */
  httpHeaderAccept?: string;
}

interface Observed<Reply> {
  body: Reply;
  response: HttpResponse<Reply>;
  events: HttpEvent<Reply>;
}

/** A service's method: the operation's own arguments, then how to follow the reply. */
type OperationMethod<Args extends unknown[], Reply> = <Observe extends keyof Observed<Reply> = 'body'>(
  ...args: [...own: Args, observe?: Observe, reportProgress?: boolean, options?: RequestOptions]
) => Observable<Observed<Reply>[Observe]>;

/** What is sent for one operation. */
export interface Operation {
  readonly verb: string;
  readonly path: string;
  /** Argument names in calling order: each fills a place in the path, a query key or the body. */
  readonly args: readonly string[];
  readonly required: readonly string[];
  readonly query: readonly string[];
  readonly body?: string;
  readonly isPublic: boolean;
  readonly isRead: boolean;
  readonly accept: readonly string[];
}

/** An operation that knows the type of its method. */
export interface TypedOperation<Args extends unknown[], Reply> extends Operation {
  readonly method?: OperationMethod<Args, Reply>;
}

interface Details {
  /** Keys in sending order; a "?" marks those that may be left out. */
  query?: string[];
  body?: string;
  /** Calling order of the places in the path, where it differs. */
  places?: string[];
  /** Never carries a credential. */
  isPublic?: boolean;
  /** Where the verb doesn't tell: a GET that changes something or sends a mail, a POST that does neither. */
  isRead?: boolean;
  /** Media types of the reply. */
  accept?: string[];
}

/** A call takes the places of the path, the required query keys, the body and the optional query keys, in this order. */
const operation =
  (verb: string) =>
  <Args extends unknown[], Reply>(path: string, details: Details = {}): TypedOperation<Args, Reply> => {
    const { query = [], body, isPublic = false, isRead = verb === 'GET', accept = ['application/json'] } = details;
    const places = details.places ?? Array.from(path.matchAll(/{(\w+)}/g), ([, place]) => place);
    const optional = query.filter((key) => key.endsWith('?')).map(bare);
    const required = [...places, ...query.filter((key) => !key.endsWith('?')), ...(body ? [body] : [])];
    const args = [...required, ...optional];
    return { verb, path, args, required, query: query.map(bare), body, isPublic, isRead, accept };
  };

const bare = (key: string) => key.replace('?', '');

export const get = operation('GET');
export const post = operation('POST');
export const put = operation('PUT');
export const patch = operation('PATCH');
export const remove = operation('DELETE');
