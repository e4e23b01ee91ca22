/*
 * Tests the pop-up with the tactical actions against a real GameSystemService, with a faked core
 * around it. Both tests open it with one action already chosen, tap buttons by their visible text
 * and then read the outcome from the service, the first also from the buttons themselves.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';
import type { GameSystemCategory } from '../../../api/model/game-system.model';
import { fakeCore } from '../../../core/core.fixture';
import { CoreService } from '../../../core/core.service';
import { GameSystemService } from '../../game-system.service';
import { GameSystemPopupComponent } from './game-system-popup.component';

/**
 * Action names are the display names in capitals, so 'Cross' on a button has to arrive as 'CROSS'.
 * Only 'Screen' is barred from complete games.
 */
const category = (categoryName: string, ...names: string[]): GameSystemCategory => ({
  id: 1,
  categoryName,
  colorCode: 'red',
  gameSystems: names.map((name, id) => ({
    id,
    actionName: name.toUpperCase(),
    actionDisplayName: name,
    applyToCompleteMode: name !== 'Screen',
    applyToLiteMode: true,
  })),
});

function open(gameMode: string) {
  const gameSystemService = new GameSystemService();
  // The second 'Attack' repeats a name, so its action 'Ignored' must not turn up among the
  // buttons.
  const categories = [category('Attack', 'Cross', 'Screen'), category('Attack', 'Ignored'), category('Other', 'Kempa')];
  // Chosen before the component exists, which makes it the choice that 'Cancel' has to bring back.
  gameSystemService.onGameSystemSelected('Attack', 'CROSS', categories);
  const core = fakeCore({
    gameSystemService,
    gameDataService: { gameSystems$: new BehaviorSubject(categories) },
    gameService: { gameMode$: new BehaviorSubject(gameMode) },
    uiEventDispatcherService: { pushEventSlot: vi.fn() },
  });
  TestBed.configureTestingModule({
    providers: [provideTranslateService(), { provide: CoreService, useValue: core }],
  });
  const fixture = TestBed.createComponent(GameSystemPopupComponent);
  fixture.detectChanges();
  const view: HTMLElement = fixture.nativeElement;
  const actions = () => [...view.querySelectorAll<HTMLButtonElement>('button.choice')];
  const tap = (text: string) => {
    const buttons = [...view.querySelectorAll<HTMLElement>('button.choice, ion-button')];
    // A text that no button carries is passed over silently, so a misspelt one makes the tap do
    // nothing.
    buttons.find(({ textContent }) => textContent?.trim() === text)?.click();
    fixture.detectChanges();
  };
  return { gameSystemService, actions, tap };
}

test('actions are chosen, and "Cancel" brings back the choice that stood before', () => {
  const { gameSystemService, actions, tap } = open('COMPLETE_MODE');
  expect(actions().map(({ textContent, disabled }) => [textContent?.trim(), disabled])).toEqual([
    ['Cross', false],
    ['Screen', true],
    ['Kempa', false],
  ]);
  // Disabled in complete games: the click must leave no trace in the expectations below.
  tap('Screen');
  tap('Kempa');
  expect(actions().map(({ classList }) => classList.contains('-active'))).toEqual([true, false, true]);
  expect(gameSystemService.gameActionNameSelected).toEqual(['Attack:CROSS', 'Other:KEMPA']);
  // Takes CROSS out and leaves only KEMPA, so 'Cancel' has both a removal and an addition to undo.
  tap('Cross');
  tap('Cancel');
  expect(gameSystemService.gameActionNameSelected).toEqual(['Attack:CROSS']);
  expect(gameSystemService.gameSystemSelected.map(({ actionName }) => actionName)).toEqual(['CROSS']);
});

test('"Save" keeps the choice, in lite games of the actions for those', () => {
  const { gameSystemService, tap } = open('LITE_MODE');
  tap('Screen');
  tap('Save');
  // After saving, 'Cancel' must go back to the saved choice, SCREEN included, and not to the one
  // from the opening.
  tap('Cancel');
  expect(gameSystemService.gameActionNameSelected).toEqual(['Attack:CROSS', 'Attack:SCREEN']);
});
