/*
 * Runs the component with its template through one continuous story: choosing a player, two
 * removals, then changes of the players input. The core and the player service are fakes, and the
 * outcome is read as the texts of the `.pick` elements. The steps build on each other, so their
 * order matters.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import type { MyTeamFolderDto, MyTeamPlayerDto } from '../../api/model/my-team.model';
import { fakeCore } from '../../core/core.fixture';
import { CoreService } from '../../core/core.service';
import { PlayersService } from '../players.service';
import { MyTeamSharedComponent } from './my-team-shared.component';

describe('MyTeamSharedComponent', () => {
  it('shows only what the chosen player may still open', async () => {
    const wings: MyTeamFolderDto = { id: 2, name: 'Wings' };
    const folders: MyTeamFolderDto[] = [
      { id: 1, name: 'Attack', children: [wings] },
      { id: 3, name: 'Defence' },
    ];
    const removeFolderPermissionFromThePlayer = vi.fn(async () => undefined);
    // The back end hasn't taken the access away yet when it lists the folders again.
    const playersService = { getFoldersForPlayer: async () => folders, removeFolderPermissionFromThePlayer };
    // A popover that is answered with yes at once, so each removal goes through without a tap.
    const confirmed = { onDidDismiss: async () => ({ data: true }), present: async () => undefined };
    const core = fakeCore({
      isMobileDevice: false,
      popoverCtrl: { create: async () => confirmed },
      trans: { instant: (text: string) => text },
    });
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService({}),
        { provide: CoreService, useValue: core },
        { provide: PlayersService, useValue: playersService },
      ],
    });
    const fixture = TestBed.createComponent(MyTeamSharedComponent);
    const element: HTMLElement = fixture.nativeElement;
    const player = { id: 7, firstName: 'Marta', lastName: 'Soler', email: 'marta@x.example' } as MyTeamPlayerDto;
    // The folders arrive after a promise that the test doesn't hold, so the view is marked and
    // drawn by hand before it is read.
    const names = async () => {
      await fixture.whenStable();
      fixture.changeDetectorRef.markForCheck();
      fixture.detectChanges();
      return [...element.querySelectorAll('.pick')].map(({ textContent }) => textContent!.trim());
    };

    fixture.componentRef.setInput('players', [player]);
    expect(await names()).toEqual([]);
    element.querySelector('li')!.click();
    await vi.waitFor(async () => expect(await names()).toEqual(['Attack', 'Defence']));
    await fixture.componentInstance['removePlayerFromFolder'](folders[0], player);
    await vi.waitFor(async () => expect(await names()).toEqual(['Defence']));
    expect(removeFolderPermissionFromThePlayer).toHaveBeenCalledWith(7, 1);
    // Wings is a child of Attack, so no name at the top goes. Attack is back, since a removed id
    // is left out of just the one read that follows its removal.
    await fixture.componentInstance['removePlayerFromFolder'](wings, player);
    await vi.waitFor(async () => expect(await names()).toEqual(['Attack', 'Defence']));

    // A new object with the same id keeps the choice, while the empty list ends it.
    fixture.componentRef.setInput('players', [{ ...player }]);
    expect(await names()).toEqual(['Attack', 'Defence']);
    fixture.componentRef.setInput('players', []);
    expect(await names()).toEqual([]);
  });
});
