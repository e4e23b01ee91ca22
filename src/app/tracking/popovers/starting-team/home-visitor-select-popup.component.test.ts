/*
 * Tests the initials on a team's badge and the pop-up that asks which team starts the game. The
 * cases for the pop-up put two colour records into a fake storage, compare the text and class of
 * both badges, then tap the visitors and check the answer that closes it.
 */
import { TestBed } from '@angular/core/testing';
import { PopoverController } from '@ionic/angular';
import { provideTranslateService } from '@ngx-translate/core';
import { TeamService } from '../../../accounts/team.service';
import { fakeCore } from '../../../core/core.fixture';
import { CoreService } from '../../../core/core.service';
import { extractTeamFirstLetters } from '../../team-badge/team-badge.component';
import { HomeVisitorSelectPopupComponent } from './home-visitor-select-popup.component';

// One word gives its first two letters, several give the initials of the first two. The double
// space in 'BM  Club' costs it the second letter.
test.each([
  ['Delta', 'De'],
  ['Alba Nord Team', 'AN'],
  ['BM  Club', 'B'],
  ['D', 'D'],
  ['', ''],
  [null, ''],
])('initials of "%s"', (name, initials) => expect(extractTeamFirstLetters(name)).toBe(initials));

const red = { primaryColor: 'quaternary', secondaryColor: 'secondary' };

// The home team shows its primary colour. The visitors do too, unless it equals the home team's:
// then their secondary one steps in, as 'quinary' does in the first case. A missing or empty
// record counts as 'primary' with 'secondary'.
test.each([
  [red, { ...red, secondaryColor: 'quinary' }, ['quaternary', 'quinary']],
  [red, { ...red, primaryColor: 'tertiary' }, ['quaternary', 'tertiary']],
  [red, null, ['quaternary', 'primary']],
  [null, null, ['primary', 'secondary']],
  [null, { ...red, primaryColor: 'primary' }, ['primary', 'secondary']],
  [red, {}, ['quaternary', 'primary']],
])('asks which team starts: %o, %o', async (home, visitor, colors) => {
  const dismiss = vi.fn();
  const stored = new Map([
    [TeamService.HOME_TEAM_KEY, home],
    [TeamService.VISITOR_TEAM_KEY, visitor],
  ]);
  const core = fakeCore({
    gameService: { homeName$: { value: 'Alba Nord' }, visitorName$: { value: 'Costa Verde' } },
    storageService: { storage: { get: async (key: string) => stored.get(key) } },
  });
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: CoreService, useValue: core },
      { provide: PopoverController, useValue: { dismiss } },
    ],
  });
  const fixture = TestBed.createComponent(HomeVisitorSelectPopupComponent);
  // The storage answers asynchronously, so the badges can be checked only after this wait and
  // another round of change detection.
  await fixture.whenStable();
  fixture.detectChanges();
  const view: HTMLElement = fixture.nativeElement;
  expect(view.querySelector('h2')?.textContent).toBe('SELECT THE TEAM STARTING THE GAME');
  const badges = [...view.querySelectorAll('app-team-badge')];
  expect(badges.map(({ textContent, className }) => [textContent, className])).toEqual([
    ['AN', colors[0]],
    ['CV', colors[1]],
  ]);
  // Index 1 is the second button, which has to answer for the visitors.
  view.querySelectorAll('button')[1].click();
  expect(dismiss).toHaveBeenCalledWith('VISITOR');
});
