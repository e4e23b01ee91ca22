/*
 * Runs the service against fakes. One spy stands for both the user and the game query, so what
 * find returns decides what the back end answers. Each test calls create for itself, because the
 * service keeps its lists and its latest requests as long as its injector lives. Answers come at
 * once or when the test releases them, and the assertions read the service's public subjects.
 */
import { HttpHeaders, HttpResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { of, Subject, throwError } from 'rxjs';
import { AdminService } from '../api/admin.service';
import { LoadingService } from '../core/feedback/loading.service';
import { Logger } from '../core/logger';
import { AdminUserService } from './admin-user.service';

describe('AdminUserService', () => {
  const dismiss = vi.fn(async () => {});
  const find = vi.fn();
  const create = () => {
    TestBed.configureTestingModule({
      providers: [
        { provide: AdminService, useValue: { adminControllerFindUsers: find, adminControllerFindGames: find } },
        { provide: Logger, useValue: { error() {} } },
        { provide: LoadingService, useValue: { present: async () => {}, dismiss } },
      ],
    });
    return TestBed.inject(AdminUserService);
  };
  // Without a total the header is missing, and the service then counts 0, since Number(null) is 0.
  const page = (rows: number, total?: string) =>
    of(
      new HttpResponse({
        body: Array.from({ length: rows }, (_, id) => ({ id })),
        headers: new HttpHeaders(total ? { 'Total-Count': total } : {}),
      }),
    );

  it.each([
    { rows: 20, total: '81', count: 81, isLast: false },
    { rows: 19, total: '79', count: 79, isLast: true },
    { rows: 0, total: undefined, count: 0, isLast: true },
  ])('reads a page of $rows rows', async ({ rows, total, count, isLast }) => {
    const service = create();
    find.mockReturnValue(page(rows, total));
    await service.fetchUsers(3, 20, '');
    // Pages count from 0, so page 3 with 20 rows each skips 3 * 20 = 60 rows.
    expect(find).toHaveBeenLastCalledWith(60, 20, '', 'response');
    expect(service.users$.value).toHaveLength(rows);
    expect(service.allAccountsCount$.value).toBe(count);
    // A page shorter than the size asked for is the last: 19 < 20. A full page of 20 leaves that
    // open.
    expect(service.usersLastPage$.value).toBe(isLast);
  });

  it('shows what was asked for last, whichever answer comes first', async () => {
    const service = create();
    const answers = [new Subject(), new Subject()];
    for (const answer of answers) {
      find.mockReturnValueOnce(answer);
      await service.fetchGames(0, 20);
    }
    // Request 1 answers first and is shown. Request 0 is no longer the one kept for this list, so
    // its late answer is dropped.
    for (const [index, answer] of [...answers.entries()].reverse()) {
      answer.next(new HttpResponse({ body: [{ id: index }] }));
    }
    expect(service.allGames$.value).toEqual([{ id: 1 }]);
  });

  it('keeps its lists and closes the overlay when a read fails', async () => {
    const service = create();
    find.mockReturnValue(of([{ id: 1 }]));
    await service.getAllGames();
    // The successful read has closed the overlay too; without this the count below would be 2.
    dismiss.mockClear();
    find.mockReturnValue(throwError(() => new Error('offline')));
    await service.getAllGames();
    expect(service.allGames$.value).toHaveLength(1);
    expect(dismiss).toHaveBeenCalledOnce();
  });
});
