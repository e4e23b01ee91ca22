/*
 * Checks that the popup recognizes players and staff by their back number and returns them
 * unchanged, and that it offers the right players for a transfer. Each test builds the component
 * with fake teams and reads the result from the popup or from the mocked dismiss.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';
import type { Player, Team } from '../../accounts/team.model';
import { fakeCore, placeInDialog } from '../../core/core.fixture';
import { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import { CreatePlayerPopupComponent } from './create-player-popup.component';

const player: Player = { id: 1, name: 'Ana', position: 'lw', status: 'bench', backNumber: 7, deleted: false };

describe('CreatePlayerPopupComponent', () => {
  const dismiss = vi.fn(async () => true);
  // Team 5 is the open one and team 6 the other, with Ana and the deleted Bea as its players.
  const open = (row?: Player) => {
    const others = [player, { ...player, id: 2, name: 'Bea', deleted: true }];
    const core = fakeCore({
      teamService: {
        team$: new BehaviorSubject({ internalTeamId: 5 }),
        teamSearchModel$: new BehaviorSubject([5, 6].map((internalTeamId) => ({ internalTeamId, name: '' }))),
        teamsMap: new Map([[6, { players: others } as Team]]),
      },
    });
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService({}),
        { provide: CoreService, useValue: core },
        { provide: Logger, useValue: { debug() {} } },
      ],
    });
    const popup = TestBed.createComponent(CreatePlayerPopupComponent);
    placeInDialog(popup.nativeElement, dismiss);
    // The row has to be set before the first detectChanges, which runs ngOnInit, where it is read.
    popup.componentRef.setInput('row', row);
    popup.detectChanges();
    return popup.componentInstance;
  };

  it.each([
    { name: 'a player', backNumber: 7, type: 'player', saved: 7 },
    { name: 'a player without a number', backNumber: null, type: 'player', saved: null },
    { name: 'a staff member', backNumber: 0, type: 'staff', saved: 0 },
  ])('keeps $name what he is', ({ backNumber, type, saved }) => {
    const popup = open({ ...player, backNumber });
    expect(popup['formType']).toBe(type);
    popup['onSelected']();
    // The mock is shared by all cases and isn't reset, so only its last call counts.
    expect(dismiss).toHaveBeenLastCalledWith(expect.objectContaining({ backNumber: saved }), 'close');
  });

  it('offers the players of the other teams, except deleted ones', () => {
    // Team 5 is left out as the open team and Bea as deleted, which leaves Ana.
    expect(open()['playerTeamMap'].map(({ name }) => name)).toEqual(['Ana']);
  });
});
