import { capitalized } from './join-key';
import type { EventType } from './vocabulary';

type WordOf<Figure extends string> = Figure extends 'block' ? 'ShotBlock' : Capitalize<Figure>;

/** One player's part in a duel: its event, its figure in one game and over many, and its name, to be translated. */
function part<Event extends EventType, Figure extends string>(event: Event, figure: Figure, name: string) {
  const word = (figure === 'block' ? 'ShotBlock' : capitalized(figure)) as WordOf<Figure>;
  return { event, figure, total: `total${word}`, average: `avg${word}`, name } as const;
}

/** What attackers and defenders do to each other, in the order of all tables. Games record the attacker's event. */
export const duels = [
  {
    attacker: part('ATTACK_FAULT_COMMIT', 'attackFaultCommit', 'Attack Fault Commit'),
    defender: part('ATTACK_FAULT_PROVOKE', 'attackFaultProvoke', 'Attack Fault Provoke'),
  },
  {
    attacker: part('TECHNICAL_MISTAKE_COMMIT', 'technicalMistakeCommit', 'Technical Mistake Commit'),
    defender: part('TECHNICAL_MISTAKE_PROVOKE', 'technicalMistakeProvoke', 'Technical Mistake Provoke'),
  },
  {
    attacker: part('LOST_BALL', 'lostBall', 'Lost Ball Commit'),
    defender: part('LOST_BALL_PROVOKE', 'lostBallProvoke', 'Lost Ball Provoke'),
  },
  {
    attacker: part('2MIN_PROVOKE', 'twoMinProvoke', '2 Minute Provoke'),
    defender: part('2MIN_COMMIT', 'twoMinCommit', '2 Minute Commit'),
  },
  {
    attacker: part('7M_PROVOKE', 'sevenMetersProvoke', '7 Meters Provoke'),
    defender: part('7M_COMMIT', 'sevenMetersCommit', '7 Meters Commit'),
  },
  {
    attacker: part('7M_PROVOKE_SUSPENSION', 'sevenMSuspProvoke', '7 Meters Provoke + Suspension'),
    defender: part('7M_SUSPENSION_COMMIT', 'sevenMSuspCommit', '7 Meters Commit + Suspension'),
  },
  {
    attacker: part('1-1_WON', 'oneAndOneWon', '1&1 Won'),
    defender: part('1-1_LOST', 'oneAndOneLost', '1&1 Lost'),
  },
  {
    attacker: part('FOUL_RECEIVE', 'foulReceive', 'Foul Receive'),
    defender: part('FOUL_COMMIT', 'foulCommit', 'Foul Commit'),
  },
  {
    attacker: part('SHOT_BLOCKED', 'shotBlocked', 'Shot Blocked'),
    defender: part('BLOCK', 'block', 'Block'),
  },
] as const;

type Duel = (typeof duels)[number];
export type DuelPart = Duel['attacker' | 'defender'];
export type DuelEvent = DuelPart['event'];
export type DuelFigure = DuelPart['figure'];
export type AttackerEvent = Duel['attacker']['event'];
type Counterparts = { [Each in Duel as Each['attacker']['event']]: Each['defender']['event'] };
export type CounterpartOf<Event extends AttackerEvent> = Counterparts[Event];

/** What defenders did, then what attackers did. */
export const duelParts: readonly DuelPart[] = [
  ...duels.map(({ defender }) => defender),
  ...duels.map(({ attacker }) => attacker),
];

/** The defender's event in the same duel. */
export function counterpartOf<Event extends AttackerEvent>(event: Event): CounterpartOf<Event> {
  return duels.find(({ attacker }) => attacker.event === event)!.defender.event as CounterpartOf<Event>;
}

/** Every figure that duels have in one game, each from its event. */
export function duelFigures<Value>(valueOf: (event: DuelEvent) => Value): Record<DuelFigure, Value> {
  const figures = {} as Record<DuelFigure, Value>;
  for (const { event, figure } of duelParts) figures[figure] = valueOf(event);
  return figures;
}
