/*
 * Renders the header with fake core services and follows the team account select from opening the
 * list to choosing and locking. The subjects play the part of the services: a choice is only
 * recorded by `setAccountEquipo`, and the test itself then emits the new account, which shows that
 * the select follows the service and not the click.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';
import { fakeCore } from '../core.fixture';
import { CoreService } from '../core.service';
import { HeaderComponent } from './header.component';

describe('the team accounts of the header', () => {
  const gameEnded$ = new BehaviorSubject(true);
  const club = { id: 1, name: 'Alba Nord' };
  // One name in small letters tests the order, the missing club tests the text without an account,
  // and the deleted entry must not be offered.
  const accountEquipos = [
    { id: 3, name: 'Seniors', deleted: false, account: club },
    { id: 4, name: 'cadets', deleted: false },
    { id: 5, name: 'Juniors', deleted: false, account: club },
    { id: 6, name: 'Beach', deleted: true, account: club },
  ];
  const core = fakeCore({
    isMobileDevice: false,
    accountEquipoService: {
      accountEquipos$: new BehaviorSubject(accountEquipos),
      selectedAccountEquipo$: new BehaviorSubject(accountEquipos[0]),
    },
    handballTimerService: { gameEnded$ },
    userService: { setAccountEquipo: vi.fn() },
  });

  it('are sorted whatever their case, name the one in use, and are locked while a game runs', async () => {
    TestBed.configureTestingModule({
      providers: [provideTranslateService({}), { provide: CoreService, useValue: core }],
    });
    const header = TestBed.createComponent(HeaderComponent);
    const element: HTMLElement = header.nativeElement;
    // The first pass renders the change, the second shows what was updated while waiting.
    const settle = async () => {
      header.detectChanges();
      await header.whenStable();
      header.detectChanges();
    };
    await settle();
    const input = element.querySelector<HTMLInputElement>('ng-select input')!;
    const shown = () => element.querySelector('.ng-value-label')?.textContent;
    expect(shown()).toBe('Seniors - Alba Nord');
    // The list opens on a mousedown, not on a click.
    input.dispatchEvent(new MouseEvent('mousedown', { bubbles: true }));
    await settle();
    const options = Array.from(element.querySelectorAll('.ng-option'), (option) => option.textContent?.trim());
    expect(options).toEqual(['cadets -', 'Juniors - Alba Nord', 'Seniors - Alba Nord']);

    // Index 1 of the sorted list is "Juniors", hence the id 5 below.
    element.querySelectorAll<HTMLElement>('.ng-option')[1].click();
    await settle();
    expect(core.userService.setAccountEquipo).toHaveBeenCalledWith(5);
    // Nothing has confirmed the switch yet, so the select is back at the account in use.
    expect(shown()).toBe('Seniors - Alba Nord');
    core.accountEquipoService.selectedAccountEquipo$.next(accountEquipos[2]);
    await settle();
    expect(shown()).toBe('Juniors - Alba Nord');

    gameEnded$.next(false);
    await settle();
    expect(input.disabled).toBe(true);
  });
});
