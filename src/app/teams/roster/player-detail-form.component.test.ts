/*
 * Tests the player form in two ways. One test renders it with twelve entries and reads the
 * counters and the order of the names. The others call the static OnPlayerCreateOrUpdate with a
 * fake changeTeam, which applies the change to the shared team at once and records the resulting
 * players.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import type { Player, Team } from '../../accounts/team.model';
import { fakeCore } from '../../core/core.fixture';
import { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import { PlayerDetailFormComponent } from './player-detail-form.component';

/**
 * The back number equals the id unless more says otherwise, so an expected order can be read off
 * the ids.
 */
const member = (id: number, position: Player['position'], status: Player['status'], more: Partial<Player> = {}) => ({
  ...{ id, position, status, name: `${position} ${id}`, backNumber: id, deleted: false },
  ...more,
});

/**
 * Gives the counters 6/9, 1/2, 2 and 1: players 2 to 9 and the coach make nine, of whom six play;
 * one of two goalkeepers plays; 8 and 12 are on the bench; 9 is out. Number 10 is deleted and
 * counts nowhere.
 */
const players: Player[] = [
  member(1, 'gk', 'playing'),
  member(12, 'gk', 'bench'),
  ...[2, 3, 4, 5, 6, 7].map((id) => member(id, 'lw', 'playing')),
  member(8, 'rb', 'bench'),
  member(9, 'cb', 'out', { name: 'Ana' }),
  member(10, 'lp', 'playing', { deleted: true }),
  member(50, 'head_coach', 'active', { backNumber: 0, name: 'bea' }),
];
const team = { internalTeamId: 5, teamname: 'Alba Nord', players } as Team;

/** What is sent when it is changed. */
function storedTeam() {
  const sent: Player[] = [];
  // push returns the new length, so the fake resolves with true. If the change throws, the promise
  // rejects and sent stays empty.
  const changeTeam = async (_id: number, change: (stored: Team) => Team) => sent.push(...change(team).players) > 0;
  return { core: fakeCore({ teamService: { changeTeam } }), sent };
}

describe('PlayerDetailFormComponent', () => {
  it('counts and sorts who is still in the team', () => {
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService({}),
        { provide: CoreService, useValue: {} },
        { provide: Logger, useValue: { debug() {} } },
      ],
    });
    const fixture = TestBed.createComponent(PlayerDetailFormComponent);
    fixture.componentRef.setInput('team', team);
    fixture.detectChanges();
    const text = (selector: string) =>
      [...fixture.nativeElement.querySelectorAll(selector)].map((element: HTMLElement) => element.textContent?.trim());
    const sortBy = (option?: string) => {
      const form = fixture.componentInstance;
      // The brackets reach protected members. An undefined option is what a cleared choice hands
      // over.
      form['onSortChange'](form['sortOptions'].find(({ label }) => label === option));
      fixture.detectChanges();
      return text('strong').slice(0, 2);
    };
    expect(text('app-team-counters b')).toEqual(['6/9', '1/2', '2', '1']);
    // Before any choice the numbers run downwards: 12, then 9, as 10 is deleted.
    expect(text('strong').slice(0, 2)).toEqual(['gk 12', 'Ana']);
    expect(sortBy('Name')).toEqual(['Ana', 'bea']);
    // By position cb comes before gk, and the two goalkeepers keep their order in the list because
    // sorting is stable.
    expect(sortBy('Position')).toEqual(['Ana', 'gk 1']);
    // A cleared choice sorts by number upwards, so the coach with 0 leads.
    expect(sortBy()).toEqual(['bea', 'gk 1']);
  });

  it.each<[string, Player, boolean, Partial<Player>]>([
    ['a new member', { ...member(0, 'lw', 'out'), id: undefined }, false, { backNumber: 0, deleted: false }],
    ['a changed one', { ...players[0], name: 'New' }, false, { id: 1, name: 'New', deleted: false }],
    ['a deleted one', players[0], true, { id: 1, deleted: true }],
  ])('sends %s at the end of the list and leaves what is cached alone', async (_, record, shouldDelete, last) => {
    const before = structuredClone(team);
    const { core, sent } = storedTeam();
    const opened = { ...team, players: [] }; // before somebody else was saved
    await PlayerDetailFormComponent.OnPlayerCreateOrUpdate(core, opened, record, shouldDelete);
    expect(sent.at(-1)).toMatchObject(last);
    // A record with an id takes the place of the stored one, which leaves twelve entries; one
    // without an id is the thirteenth.
    expect(sent).toHaveLength(record.id ? players.length : players.length + 1);
    expect(team).toEqual(before);
  });

  it('leaves what another device has changed of a player since she was opened', async () => {
    const { core, sent } = storedTeam();
    // Stored are playing and 1, opened were out and 99. The edit touches name and number, so these
    // are saved, while the status, equal in opened and edited, stays as stored.
    const opened: Player = { ...players[0], status: 'out', backNumber: 99 };
    const edited: Player = { ...opened, name: 'New', backNumber: 16 };
    await PlayerDetailFormComponent.OnPlayerCreateOrUpdate(core, team, edited, false, opened);
    expect(sent.at(-1)).toEqual({ ...players[0], name: 'New', backNumber: 16 });
  });

  // Number 99 is not in the stored list at all; number 10 is there, but marked as deleted.
  it.each([
    ['has gone to another team', member(99, 'gk', 'playing')],
    ['has been deleted', member(10, 'lp', 'playing')],
  ])('saves no player who %s since she was opened', async (_, opened) => {
    const { core, sent } = storedTeam();
    const saving = PlayerDetailFormComponent.OnPlayerCreateOrUpdate(core, team, opened, false, opened);
    await expect(saving).rejects.toThrow('This person is no longer in the team!');
    expect(sent).toEqual([]);
  });
});
