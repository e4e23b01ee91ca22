/*
 * Tests the line-up rules by their messages and by the limit on players in the game. Line-ups are
 * put together from groups of like players, mostly on top of one that just passes. The first table
 * compares complete messages in both game types, the second only counts them around the limits of
 * 18 and 19.
 */
import type { Player, PlayerStatus, Team } from '../accounts/team.model';
import { TeamValidationService } from './team-validation.service';

/**
 * Name and number may repeat, since the rules look only at position, status and deletion.
 */
const people = (count: number, position: Player['position'], status: PlayerStatus, deleted = false): Player[] =>
  Array.from({ length: count }, () => ({ name: 'Ana', backNumber: 1, position, status, deleted }));

const field = people(6, 'lw', 'playing');
const goalkeepers = [...people(1, 'gk', 'playing'), ...people(1, 'gk', 'bench')];
/**
 * Seven playing and one on the bench, so eight in the game: with one fewer, a minimum would be
 * broken.
 */
const ready = [...field, ...goalkeepers];

describe('TeamValidationService', () => {
  const service = new TeamValidationService();

  it.each([
    { name: 'seven players and a second goalkeeper', players: ready, problems: [] },
    {
      name: 'six field players alone',
      players: field,
      problems: [
        'has not enough players with playing status!',
        'has no Goalkeeper with playing status!',
        'has no Goalkeeper on bench!',
      ],
    },
    {
      name: 'an eighth player, a goalkeeper',
      players: [...ready, ...people(1, 'gk', 'playing')],
      problems: ['has to many players in status playing: 8!', 'has to many Goalkeeper with playing status!'],
    },
    {
      name: 'three goalkeepers on the bench',
      players: [...ready, ...people(2, 'gk', 'bench')],
      problems: ['has to many Goalkeeper on Bench!'],
    },
    {
      name: 'two active head coaches and three inactive second ones',
      players: [...ready, ...people(2, 'head_coach', 'active'), ...people(3, 'second_coach', 'inactive')],
      problems: ['has to many Head Coachs!'],
    },
    {
      name: 'deleted players in every place',
      players: [...ready, ...people(9, 'gk', 'playing', true), ...people(9, 'head_coach', 'active', true)],
      problems: [],
    },
  ])('answers $name with $problems.length problems', ({ players, problems }) => {
    // The cast is enough because `applyRules` reads only these two fields.
    const team = { teamname: 'Alba', players } as Team;
    const expected = problems.map((problem) => `Alba ${problem}`);
    // Order counts here, so problems are listed in the order of the rules. Both types agree
    // because no case comes near 18 players in the game.
    expect(service.applyRules(team, 'COMPLETE_MODE')).toEqual(expected);
    expect(service.applyRules(team, 'LITE_MODE')).toEqual(expected);
  });

  it.each([
    { inGame: 18, complete: 0, lite: 0 },
    { inGame: 19, complete: 0, lite: 1 },
    { inGame: 20, complete: 1, lite: 1 },
  ])('counts $inGame players in the game, and no staff', ({ inGame, complete, lite }) => {
    // Eight are in the game already, so 19 takes 11 more on the bench. The active coach and the
    // five who are out must not add to it.
    const others = [...people(1, 'head_coach', 'active'), ...people(inGame - 8, 'rb', 'bench')];
    const team = { teamname: 'Alba', players: [...ready, ...others, ...people(5, 'rb', 'out')] } as Team;
    expect(service.applyRules(team, 'COMPLETE_MODE')).toHaveLength(complete);
    expect(service.applyRules(team, 'LITE_MODE')).toHaveLength(lite);
  });
});
