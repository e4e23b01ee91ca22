/*
 * Checks which rows the events table draws, in what order, and what it emits when a row is
 * deleted. Events built by `record` go through `showTable`, which renders the component and turns
 * the table body into plain cell texts. The tests compare those texts, and click in the rendered
 * view to follow a deletion back to its event.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { Logger } from '../../../core/logger';
import type { EventType } from '../../../stats-library';
import type { VideoPlayByPlayEvent } from '../video-tracker.model';
import { VideoEventsTableComponent } from './video-events-table.component';

const offensePlayer = { id: 4, backNumber: 22, name: 'Berta Costa', position: 'lp' } as const;

/**
 * The video second doubles as the key, so two events of the same second need a key of their own in
 * `changes`.
 */
const record = (event: EventType, videoSecond: number, changes: Partial<VideoPlayByPlayEvent> = {}) =>
  ({
    event,
    key: videoSecond,
    teamMarker: 'HOME',
    teamName: 'Alba',
    phase: 'OFFENSE_POSITIONAL',
    eventTime: {
      halftime: 'T2',
      minutesSinceHalftime: 12,
      secondsSinceHalftime: 5,
      secondsSinceStartOfGame: videoSecond,
      timestamp: new Date(0),
    },
    ...changes,
  }) as VideoPlayByPlayEvent;

function showTable(recordedEvents: VideoPlayByPlayEvent[]) {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  vi.spyOn(TestBed.inject(Logger), 'debug').mockReturnValue();
  const fixture = TestBed.createComponent(VideoEventsTableComponent);
  fixture.componentRef.setInput('recordedEvents', recordedEvents);
  fixture.detectChanges();
  const view: HTMLElement = fixture.nativeElement;
  // Runs of whitespace shrink to one space, so line breaks in the template don't matter to the
  // expected texts.
  const rows = [...view.querySelectorAll('tbody tr')].map((row) =>
    [...row.querySelectorAll('td')].map((cell) => cell.textContent.replace(/\s+/g, ' ').trim()),
  );
  return { table: fixture.componentInstance, view, rows };
}

test('no events', () => {
  const { view, rows } = showTable([]);
  expect([rows, view.querySelector('p')?.textContent]).toEqual([[], 'No events registered']);
});

test('the latest events of the video come first, each with its number', () => {
  const events = [
    record('GOAL', 3725, { offensePlayer }),
    record('FIRST_HALF_START', 1),
    ...[2, 3, 4, 5, 6].map((second) => record('SAVE', second)),
    record('POST_OUT', 6, { key: 7, offensePlayer: { ...offensePlayer, backNumber: null } }),
    record('2_MIN', 3000),
  ];
  const { table, view, rows } = showTable(events);
  // Game time and video time are independent here: 12:05 comes from the fixed half time, 62:05
  // from second 3725 = 62 * 60 + 5.
  expect(rows[0]).toEqual([
    '9',
    'Alba',
    'GOAL',
    '22, Berta Costa, lp',
    'OFFENSE POSITIONAL',
    'T2 - 12:05 Vid: 62:05',
    '',
  ]);
  // Nine events give seven rows, so numbers 2 and 1 don't appear. At second 6 the later POST_OUT
  // gets the lower number, and without a back number its player text starts with the name.
  expect(rows.map(([number, , event, player]) => `${number} ${event} ${player}`).slice(1)).toEqual([
    '8 2 MIN ',
    '7 SAVE ',
    '6 POST OUT Berta Costa, lp',
    '5 SAVE ',
    '4 SAVE ',
    '3 SAVE ',
  ]);
  const deleted: VideoPlayByPlayEvent[] = [];
  table.deleteEvent$.subscribe((row) => deleted.push(row));
  view.querySelectorAll<HTMLElement>('.delete')[3].click();
  expect(deleted.map(({ key }) => key)).toEqual([7]);
  // The table hands out a copy, so whoever receives it has to find the event by its key.
  expect(deleted[0]).not.toBe(events[7]);
});
