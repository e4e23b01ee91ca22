/*
 * Runs one long editing session against the table with a faked core service: open a record, change
 * it, fail to save, save again. The steps build on each other, so their order matters. The listed
 * records stand for what the user saw when he opened one, and a second set for what the server
 * holds by then. The expected save is the merge of both with his edits. Several clicks come right
 * after another on purpose, to land within the 600 ms in which the table ignores a second tap.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';
import type { AccountEquipo } from '../../../api/model/account.model';
import { fakeCore } from '../../../core/core.fixture';
import { CoreService } from '../../../core/core.service';
import { Logger } from '../../../core/logger';
import { ManageTableComponent } from './manage-table.component';

/**
 * Number 52 is deleted, so the highest id that can show up in the table is 51.
 */
const teamAccount = (id: number): AccountEquipo => ({
  id,
  name: `Team account ${id}`,
  deleted: id === 52,
  gameSystemEnabled: false,
  account: { id: 1, name: 'Alba Nord' },
  users: [
    { userEmail: 'coach@club.example', grants: ['manage_my_team'] },
    { userEmail: 'removed@meanwhile.example', grants: [] },
  ],
});

describe('ManageTableComponent', () => {
  it('edits a copy that outlives a failed save, and keeps what others have changed meanwhile', async () => {
    // 52 records less the deleted one leave 51, and the table cuts them to 50 rows: ids 51 down to
    // 2.
    const listed = Array.from({ length: 52 }, (_, index) => teamAccount(index + 1));
    const addedMeanwhile = { userEmail: 'guest@club.example', grants: [] };
    // What others did meanwhile: a new name, scouting for the coach, the second member gone and a
    // guest added.
    const current = listed.map((record) => ({
      ...record,
      name: 'Juniors',
      users: [{ ...record.users[0], grants: ['manage_my_team', 'scouting'] }, addedMeanwhile],
    }));
    // The first save fails and later ones succeed, so one session covers both outcomes.
    const accountService = {
      lastAccountEquipos$: new BehaviorSubject(listed),
      getAccountEquipos: vi.fn(async () => current),
      saveAccountEquipo: vi.fn().mockRejectedValueOnce(new Error('offline')).mockResolvedValue({}),
    };
    const core = fakeCore({
      accountService,
      userService: { user$: new BehaviorSubject({ email: 'coach@club.example' }) },
      toastCtrl: { create: async () => ({ present: async () => {} }) },
      trans: { instant: String },
    });
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService({}),
        { provide: CoreService, useValue: core },
        { provide: Logger, useValue: { debug() {} } },
      ],
    });
    // Adding a member scrolls to the new row, and a test DOM such as jsdom doesn't implement that.
    Element.prototype.scrollIntoView = () => {};
    const fixture = TestBed.createComponent(ManageTableComponent);
    // With "new" the table asks the server for nothing; the rows come from the subject alone.
    fixture.componentRef.setInput('accountId', 'new');
    const element: HTMLElement = fixture.nativeElement;
    const buttons = (name: string) => [...element.querySelectorAll<HTMLElement>(`[aria-label="${name}"]`)];
    const press = async (button: HTMLElement) => {
      button.click();
      await fixture.whenStable();
      fixture.detectChanges();
    };
    fixture.detectChanges();
    expect(accountService.getAccountEquipos).not.toHaveBeenCalled();
    expect(buttons('Edit Account Equipo')).toHaveLength(50);

    buttons('Edit Account Equipo')[0].click();
    fixture.detectChanges();
    await press(buttons('Cancel')[0]); // the second tap of a double tap
    expect(buttons('Edit Account Equipo')).toHaveLength(0);
    await press(buttons('Add User')[0]);
    expect(buttons('Delete User')).toHaveLength(2);
    // Without manage_my_team the grants start with create_game and view_game, so index 1 is the
    // coach's view_game.
    await press(element.querySelectorAll<HTMLElement>('.grant')[1]);
    // Index 50 is id 51, the first row. The list must not see edits before they are saved.
    expect(listed[50]).toEqual(teamAccount(51));

    // This save is rejected, and the edited copy has to stay open for the next Confirm.
    await press(buttons('Confirm')[0]);
    buttons('Confirm')[0].click();
    await vi.waitUntil(() => {
      fixture.detectChanges();
      return !buttons('Confirm').length;
    });
    buttons('Delete Account Equipo')[0].click(); // the second tap of a double tap
    expect(accountService.saveAccountEquipo).toHaveBeenCalledTimes(2);
    // The coach had manage_my_team, the server added scouting and the user view_game, so he ends
    // up with all three. The removed member was in the opened record but isn't in the current one,
    // so he stays out. The blank line is new and goes to the end.
    expect(accountService.saveAccountEquipo).toHaveBeenLastCalledWith({
      ...current[50],
      users: [
        { userEmail: 'coach@club.example', grants: ['manage_my_team', 'scouting', 'view_game'] },
        addedMeanwhile,
        { userEmail: '', grants: [] },
      ],
    });

    // Id 53 isn't among the listed records, so the table doesn't count as editing and shows the
    // buttons of the rows again.
    fixture.componentRef.setInput('selectedAccountEquipo', teamAccount(53)); // deleted by somebody else
    fixture.detectChanges();
    expect(buttons('Edit Account Equipo')).toHaveLength(50);
  });
});
