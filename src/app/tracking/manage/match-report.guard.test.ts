/*
 * Runs the guard through a real router: the first navigation to the report is refused and led
 * elsewhere, and the same address opens once another page has been shown.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { of } from 'rxjs';
import { StorageService } from '../../accounts/storage.service';
import { MatchReportGuard } from './match-report.guard';

test.each([
  [5, '/account/5/game/search'],
  [null, '/'],
])('the match report is no first page: team account %s is led to %s', async (id, address) => {
  // Only records the address; no second navigation starts, so the router still has no page after
  // the refusal.
  const navigateRoot = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideRouter([
        { path: 'report', canActivate: [MatchReportGuard], children: [] },
        { path: 'games', children: [] },
      ]),
      { provide: NavController, useValue: { navigateRoot } },
      { provide: StorageService, useValue: { getSelectedAccountEquipoIdAsObservable: () => of(id) } },
    ],
  });
  const router = TestBed.inject(Router);
  expect(await router.navigateByUrl('/report')).toBe(false);
  expect(navigateRoot).toHaveBeenCalledExactlyOnceWith(address);
  // A finished navigation gives the router's snapshot the url /games, which the guard takes as an
  // open app.
  await router.navigateByUrl('/games');
  expect(await router.navigateByUrl('/report')).toBe(true);
});
