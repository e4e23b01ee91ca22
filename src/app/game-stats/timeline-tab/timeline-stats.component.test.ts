/*
 * Checks the datasets that the timeline tab derives from its inputs, without drawing them. Inputs
 * are set through the component reference, so that ngOnChanges runs as it does in the app.
 */
import { DeferBlockBehavior, TestBed } from '@angular/core/testing';
import { Logger } from '../../core/logger';
import './timeline-chart.component'; // loaded before the test's time runs
import { TimelineStatsComponent } from './timeline-stats.component';

it('draws a line for each statistic of each team, and keeps it while the game is counted anew', async () => {
  // With manual defer blocks the chart isn't rendered unless a test asks for it, so no canvas is
  // needed.
  await TestBed.configureTestingModule({
    imports: [TimelineStatsComponent],
    providers: [{ provide: Logger, useValue: { debug: () => undefined } }],
    deferBlockBehavior: DeferBlockBehavior.Manual,
  }).compileComponents();
  const fixture = TestBed.createComponent(TimelineStatsComponent);
  const { componentInstance: tab, componentRef } = fixture;
  const set = (teams: string[], series: [minuteOfGame: number, accumulatedCounter: number][][]) => {
    componentRef.setInput(
      'timeLineStatsGoalsFirstHalf',
      teams.map((teamName) => ({ teamName })),
    );
    componentRef.setInput(
      'accumulatedCounterListWithTiming',
      series.map((points) =>
        points.map(([minuteOfGame, accumulatedCounter]) => ({ minuteOfGame, accumulatedCounter })),
      ),
    );
    fixture.detectChanges();
  };
  const labels = () => tab.chartData.map(({ label }) => label);

  // Without team names just the suffixes remain, but all eight lines exist from the start.
  set([], []);
  expect(labels()).toEqual([' G', ' G', ' S', ' S', ' POSS', ' POSS', ' LB', ' LB']);

  const goals: [number, number][] = [
    [12.5, 1],
    [40.1, 2],
  ];
  // The series come in pairs of home and visitor, so the fourth one, at index 3, holds the
  // visitor's saves.
  set(['Alba', 'Costa'], [goals, [], [], [[20, 1]], [], [], [], []]);
  // Empty lists, as they come during a new count, must wipe out neither names nor points.
  set([], []);
  expect(labels()).toEqual([
    'Alba G',
    'Costa G',
    'Alba S',
    'Costa S',
    'Alba POSS',
    'Costa POSS',
    'Alba LB',
    'Costa LB',
  ]);
  expect(tab.chartData[0].data).toEqual([
    { x: 12.5, y: 1 },
    { x: 40.1, y: 2 },
  ]);
  // The second statistic's colour, and dashes because it is the visitor's line.
  expect(tab.chartData[3]).toMatchObject({ data: [{ x: 20, y: 1 }], borderColor: '#ECB22E', borderDash: [10, 10] });
});
