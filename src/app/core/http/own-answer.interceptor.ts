import type { HttpEvent, HttpHandler, HttpInterceptor, HttpRequest } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { defer, finalize, type Observable } from 'rxjs';
import { IS_READ } from '../../api/api-service';

/**
 * Safari sends no request while an identical one is on its way: both get the same answer, which may be older than what
 * the second one was sent for. So that one gets an address of its own.
 */
@Injectable()
export class OwnAnswerInterceptor implements HttpInterceptor {
  private readonly onTheirWay = new Set<string>();
  private copies = 0;

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    // Only the back end's addresses can be changed: that of a file may be signed.
    if (request.method !== 'GET' || request.context.get(IS_READ) === null) return next.handle(request);
    const address = request.urlWithParams;
    return defer(() => {
      if (this.onTheirWay.has(address)) {
        return next.handle(request.clone({ setParams: { _: String(++this.copies) } }));
      }
      this.onTheirWay.add(address);
      return next.handle(request).pipe(finalize(() => this.onTheirWay.delete(address)));
    });
  }
}
