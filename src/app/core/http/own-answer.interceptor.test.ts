/*
 * Checks through Angular's fake HTTP back end that a repeated GET gets an address of its own while
 * the older one is open, and that file addresses stay untouched.
 */
import {
  HTTP_INTERCEPTORS,
  HttpClient,
  HttpContext,
  provideHttpClient,
  withInterceptorsFromDi,
} from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { AdminService } from '../../api/admin.service';
import { provideApi } from '../../api/api.module';
import { IS_READ } from '../../api/api-service';
import { ApiConfiguration } from '../../api/configuration';
import { OwnAnswerInterceptor } from './own-answer.interceptor';

it('lets no request share the answer to an older one that is still on its way', () => {
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(withInterceptorsFromDi()),
      provideHttpClientTesting(),
      { provide: HTTP_INTERCEPTORS, useClass: OwnAnswerInterceptor, multi: true },
      provideApi(() => new ApiConfiguration({ basePath: '' })),
    ],
  });
  const http = TestBed.inject(HttpTestingController);
  const read = () => TestBed.inject(AdminService).adminControllerFindUsers(0, 50).subscribe();
  // match takes the requests it returns off the open list, so each call shows just what was sent
  // since the one before.
  const sent = () => http.match(() => true).map(({ request }) => request.urlWithParams);
  const users = '/api/v1/admin/users?skip=0&take=50';
  const first = read();
  read();
  read();
  expect(sent()).toEqual([users, `${users}&_=1`, `${users}&_=2`]);
  // Unsubscribing runs the interceptor's finalize, which frees the address: the next read goes out
  // plain, without _=3.
  first.unsubscribe();
  read();
  expect(sent()).toEqual([users]);

  const file = 'https://files.example/video.mp4?signature=x';
  const context = new HttpContext();
  // Reading an unset token stores its default in the context, so the interceptor has to compare
  // the value with null; asking whether the token is present would not do.
  context.get(IS_READ); // the interceptor before has asked, too
  TestBed.inject(HttpClient).get(file, { context }).subscribe();
  TestBed.inject(HttpClient).get(file, { context }).subscribe();
  expect(sent()).toEqual([file, file]);
});
