/*
 * Checks that the container puts an error line in place of the statistics when a game cannot be
 * counted, and recovers with the next one that can. The statistics component is taken out and its
 * tag allowed as an unknown element, so only its presence is tested.
 */
import { CUSTOM_ELEMENTS_SCHEMA } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import type { StoredGameDto } from '../../api/model/game.model';
import { fakeCore } from '../../core/core.fixture';
import { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import { GameStatsComponent } from '../page/game-stats.component';
import { HistoricStatsContainerComponent } from './historic-stats-container.component';

it('shows a line in place of the statistics while a game cannot be read, and the statistics after that', () => {
  const counted: number[] = [];
  // Parsing throws on a broken snapshot before the id is noted, so the list holds only games that
  // were read.
  const recalculateStats = ({ id, gameModelSnapshot }: StoredGameDto) => {
    JSON.parse(gameModelSnapshot);
    counted.push(id);
  };
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService({}),
      { provide: CoreService, useValue: fakeCore({ houseKeepingService: { recalculateStats } }) },
      { provide: Logger, useValue: { error() {} } },
    ],
  }).overrideComponent(HistoricStatsContainerComponent, {
    remove: { imports: [GameStatsComponent] },
    add: { schemas: [CUSTOM_ELEMENTS_SCHEMA] },
  });
  const fixture = TestBed.createComponent(HistoricStatsContainerComponent);
  // Gives back whether the statistics are drawn, and the text on the page.
  const shown = (game: Partial<StoredGameDto> | null) => {
    fixture.componentRef.setInput('game', game);
    fixture.detectChanges();
    const element: HTMLElement = fixture.nativeElement;
    return [element.querySelector('app-game-stats') !== null, element.textContent.trim()];
  };
  const unreadable = 'The statistics could not be read';
  expect(shown(null)).toEqual([false, '']);
  expect(shown({ id: 1, gameModelSnapshot: '{}' })).toEqual([true, '']);
  // A lone brace is not valid JSON, so the game setter catches an error.
  expect(shown({ id: 2, gameModelSnapshot: '{' })).toEqual([false, unreadable]);
  expect(shown({ id: 3, gameModelSnapshot: '{}' })).toEqual([true, '']);
  // Null leaves game 3 in place and counts nothing, hence no third id below.
  expect(shown(null)).toEqual([true, '']);
  expect(counted).toEqual([1, 3]);
});
