/*
 * Plays the demo game once, when the module is first loaded, and hands the same game object and
 * its players to the tests that import them. `homeRecord` builds single records on top of the
 * first one played.
 */
import type { PlayByPlayRecord } from '../stats-library';
import { playDemoGame } from '../stats-library/demo-game';

export const { game, playByPlay, playTime } = playDemoGame();
export const [homeKeeper, homeShooter, homePartner] = game.home.currentField;
export const [visitorKeeper, visitorDefender] = game.visitor.currentField;

/** A record of the home team in minute 10 of a positional attack, without a defender. */
export function homeRecord(changes: Partial<PlayByPlayRecord>): PlayByPlayRecord {
  // Later entries win, so `changes` can replace the fixed values too.
  return {
    ...playByPlay[0],
    event: 'GOAL',
    eventTime: { ...playByPlay[0].eventTime, halftime: 'T1', secondsSinceStartOfGame: 600 },
    teamMarker: 'HOME',
    phase: 'OFFENSE_POSITIONAL',
    offenseSystem: 'EQUALITY',
    defenseSystem: '6:0',
    possessionId: 1,
    offense: game.home.currentField,
    defense: game.visitor.currentField,
    offensePlayer: homeShooter,
    defensePlayer: undefined,
    ...changes,
  };
}
