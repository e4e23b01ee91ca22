/*
 * Runs the clip searches against Angular's HTTP testing backend, so the real API classes build the
 * addresses that are checked. One table-driven test covers the team and the player search together
 * with the form of a failure, the other covers splitting a long list of ids. Both start a search,
 * let the owner lookup finish, answer the pending requests by hand and then await the result.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { SessionService } from '../../accounts/session.service';
import { fakeCore } from '../../core/core.fixture';
import { Logger } from '../../core/logger';
import { ClipRequests, type ScoutingClipQuery } from './clip-requests.service';

/**
 * The empty `defenseSystem` and the missing `disableTeamFilter` leave no trace in the expected
 * parameters, whereas the 0 of `minSecondsSinceStartOfGame` must appear there.
 */
const query: ScoutingClipQuery = {
  tid: 3,
  gameList: '7,8',
  invertTarget: false,
  targetAssist: true,
  eventNames: ['GOAL', 'SAVE'],
  defenseSystem: [],
  scoutingFilters: {
    requireDefensePlayer: true,
    phase: ['FAST_BREAK'],
    shotLocation: ['5', '6'],
    gameSystemAction: 'CRUCE',
    minSecondsSinceStartOfGame: 0,
    maxSecondsSinceStartOfGame: 600,
  },
};
const filters =
  'gameIds=7,8&invertTarget=false&requireDefensePlayer=true&targetAssist=true&eventNames=GOAL,SAVE&phase=FAST_BREAK' +
  '&shotLocation=5,6&gameSystem=CRUCE&minSecondsSinceStartOfGame=0&maxSecondsSinceStartOfGame=600';

const start = () => {
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: SessionService, useValue: { requestOwner: async () => [1, 5] } },
      { provide: Logger, useValue: { debug() {}, error() {} } },
    ],
  });
  const service = TestBed.inject(ClipRequests);
  service.initCore(fakeCore({}));
  return service;
};

it.each([
  ['team/3', query, undefined, 'false'],
  ['player/4', { ...query, pid: 4 }, true, 'true'],
])('asks for the clips of %s, and tells why there are none', async (target, search, withoutVideo, flag) => {
  const service = start();
  const clips = service.getScoutingClipsForSelection(search, withoutVideo);
  // Attached before the answer is flushed, so the rejection already has a handler when it comes.
  const failure = expect(clips).rejects.toEqual({ status: false, message: expect.stringContaining('404') });
  // The owner is looked up asynchronously, so right after the call no HTTP request exists yet for
  // `expectOne` to find.
  await Promise.resolve();
  const answer = TestBed.inject(HttpTestingController).expectOne(({ url }) => url.endsWith(`/${target}/pbp-scouting`));
  expect(decodeURIComponent(answer.request.params.toString())).toBe(`${filters}&returnEventsWithoutVideo=${flag}`);
  answer.flush(null, { status: 404, statusText: 'Not found' });
  await failure;
});

it('asks for the clips of a long playlist without a long address', async () => {
  // In one address these ids would take 1200 × 6 digits and 1199 commas, 8399 characters, which is
  // over the limit checked below. A part of 500 takes 3499.
  const ids = Array.from({ length: 1200 }, (_, index) => 100_000 + index);
  const clips = start().getScoutingClipsByIds({ pbpIds: ids.join() });
  await Promise.resolve();
  const requests = TestBed.inject(HttpTestingController).match(({ url }) => url.endsWith('/pbp-scouting'));
  for (const answer of requests) {
    expect(answer.request.urlWithParams.length).toBeLessThan(8000);
    const asked = answer.request.params.get('gameIds')!.split(',');
    // Answers with the very ids that were asked for, so the final comparison notices a lost,
    // repeated or misplaced part.
    answer.flush(asked.map((id) => ({ id: Number(id) })));
  }
  expect((await clips).map(({ id }) => id)).toEqual(ids);
});
