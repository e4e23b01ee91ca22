/*
 * Builds small teams and games from strings of letters and draws a list of players back into such
 * a string, so that tests can state line-ups as text. Slots are left unset until an engine numbers
 * them.
 */
import type { GameModel, GamePlayerModel, GameTeamModel } from '../../stats-library';

/* Players are letters: G, H and K keep goal. */

const letters = (players: string) => players.split(' ').filter(Boolean);

/**
 * Id and back number follow from the letter: A has id 65 and number 1, G has 71 and 7.
 */
export function createPlayer(letter: string, isBench = false): GamePlayerModel {
  return {
    id: letter.charCodeAt(0),
    name: letter,
    position: 'GHK'.includes(letter) ? 'gk' : 'cb',
    backNumber: letter.charCodeAt(0) - 64,
    isBench,
    disabled: isBench,
    playTime: 0,
    goalsSaves: 0,
    totalShots: 0,
  };
}

/**
 * Both lists share their entries with players, and an empty string gives an empty list.
 */
export function createTeam(court: string, bench = ''): GameTeamModel {
  const currentField = letters(court).map((letter) => createPlayer(letter));
  const currentBench = letters(bench).map((letter) => createPlayer(letter, true));
  return {
    id: 1,
    name: 'Home',
    players: [...currentField, ...currentBench],
    currentField,
    currentBench,
    currentPenaltyTime: [],
    currentGameSuspensions: [],
    offenseSystem: 'EQUALITY',
    defenseSystem: '6:0',
  };
}

export function createGame(court: string, bench = ''): GameModel {
  return {
    home: createTeam(court, bench),
    visitor: { ...createTeam('G A B C D E F', 'K'), id: 2, name: 'Visitor' },
    scoreHome: 0,
    scoreVisitor: 0,
    startDate: new Date('2026-03-01T18:00:00Z'),
  };
}

/** "G1 A2 B3": who stands where, in the order of the list. */
export function draw(players: GamePlayerModel[]): string {
  return players.map(({ name, slotId = '' }) => `${name}${slotId}`).join(' ');
}
