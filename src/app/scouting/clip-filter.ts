import type { ScoutingClipDto } from '../api/model/scouting.model';
import type { ClipFilters } from '../game-engine/data/clip-requests.service';
import type { DefenseSystem, OffenseSystem, Phase } from '../stats-library';
import {
  type DefenseEventProp,
  type OffenseEventProp,
  offenseSystemGroups,
  scoutingEventDefenseProps,
  scoutingEventOffenseProps,
} from './event-map';

/** A check box: its flag, its label and the code of the clips that it lets through. */
export interface FilterBox<Flag extends string = SystemPhaseFlag, Code extends string = string> {
  flag: Flag;
  label: string;
  code: Code;
}

const box = <Flag extends string, Code extends string>(flag: Flag, label: string, code: Code) => ({
  flag,
  label,
  code,
});

/** The columns of numerical situations, each under the box that ticks them all. */
export const systemGroups = [
  {
    flag: 'equality',
    label: 'All Equality',
    boxes: [
      box('eqef', 'Equality', 'EQUALITY'),
      box('eq51vs6', 'EQ 5+1vs6', 'EQUALITY-5+1vs6'),
      box('eq6vs51', 'EQ 6vs5+1', 'EQUALITY-6vs5+1'),
    ],
  },
  {
    flag: 'superiority',
    label: 'All Superiority',
    boxes: [
      box('sup6vs5', 'SUP 6vs5', 'SUPERIORITY-6vs5'),
      box('sup7vs6', 'SUP 7vs6', 'SUPERIORITY-7vs6'),
      box('supOther', 'SUP Other', 'SUPERIORITY-OTHER'),
    ],
  },
  {
    flag: 'inferiority',
    label: 'All Inferiority',
    boxes: [
      box('inf5vs6', 'INF 5vs6', 'INFERIORITY-5vs6'),
      box('inf6vs7', 'INF 6vs7', 'INFERIORITY-6vs7'),
      box('infOther', 'INF Other', 'INFERIORITY-OTHER'),
    ],
  },
] as const satisfies readonly { flag: string; label: string; boxes: readonly FilterBox<string, OffenseSystem>[] }[];

const systemBoxes = systemGroups.flatMap(({ boxes }): readonly FilterBox[] => boxes);

export const phaseBoxes = [
  box('positionalOffense', 'Offense Positional', 'OFFENSE_POSITIONAL'),
  box('fastBreak', 'Fastbreak', 'FAST_BREAK'),
  box('counterGoal', 'Countergoal', 'COUNTER_GOAL'),
] as const satisfies readonly FilterBox<string, Phase>[];

export const defenseSystemBoxes = [
  box('against60', 'Against 6:0', '6:0'),
  box('against51', 'Against 5:1', '5:1'),
  box('against321', 'Against 3:2:1', '3:2:1'),
  box('against42', 'Against 4:2', '4:2'),
  box('againstOthers', 'Others', 'OTHER'),
] as const satisfies readonly FilterBox<string, DefenseSystem>[];

type SystemGroup = (typeof systemGroups)[number];
export type SystemPhaseFlag =
  | 'allSystem'
  | 'allPhases'
  | 'allDeffenseSystems'
  | SystemGroup['flag']
  | SystemGroup['boxes'][number]['flag']
  | (typeof phaseBoxes)[number]['flag']
  | (typeof defenseSystemBoxes)[number]['flag'];

/** Situation, phase and defence of the clips on display. Whoever opens the check boxes owns the record that they change. */
export type SystemPhaseSelection = Record<SystemPhaseFlag, boolean>;
export type OffenseEventsSelection = Record<'allOffenseEvents' | OffenseEventProp, boolean>;
export type DefenseEventsSelection = Record<'allDefenseEvents' | DefenseEventProp, boolean>;

export interface TimeOfEventsSelection {
  minSecondsSinceStartOfGame: number;
  /** `END_OF_GAME` also lets extra time and penalties through. */
  maxSecondsSinceStartOfGame: number;
}

export const END_OF_GAME = 3600;

/** Marks of the game clock, which no other box lets through. Those of the second column belong to extra time. */
export const timeEventBoxes = [
  box('firstHalfStart', 'First Half Start', 'FIRST_HALF_START'),
  box('firstHalfEnd', 'First Half End', 'FIRST_HALF_END'),
  box('secondHalfStart', 'Second Half Start', 'SECOND_HALF_START'),
  box('secondHalfEnd', 'Second Half End', 'SECOND_HALF_END'),
  box('timeOut', 'Time Out', 'TIME_OUT'),
  box('firstHalfETStart', 'First Half ET Start', 'EXTRA_TIME_ONE_START'),
  box('firstHalfETEnd', 'First Half ET End', 'EXTRA_TIME_ONE_END'),
  box('secondHalfETStart', 'Second Half ET Start', 'EXTRA_TIME_TWO_START'),
  box('secondHalfETEnd', 'Second Half ET End', 'EXTRA_TIME_TWO_END'),
  box('penaltiesStart', 'Penalties Start', 'PENALTIES_START'),
  box('penaltiesEnd', 'Penalties End', 'PENALTIES_END'),
] as const;
export type TimeEventsSelection = Record<(typeof timeEventBoxes)[number]['flag'], boolean>;

/** A box above others: it ticks them all, and is ticked once they all are. */
interface Parent {
  flag: SystemPhaseFlag;
  children: readonly SystemPhaseFlag[];
}

const flagsOf = <Flag extends string>(boxes: readonly { flag: Flag }[]): Flag[] => boxes.map(({ flag }) => flag);

/** From the bottom up: groups before the box for all of them. */
const parents: readonly Parent[] = [
  ...systemGroups.map(({ flag, boxes }) => ({ flag, children: flagsOf<SystemPhaseFlag>(boxes) })),
  { flag: 'allSystem', children: flagsOf(systemGroups) },
  { flag: 'allPhases', children: flagsOf(phaseBoxes) },
  { flag: 'allDeffenseSystems', children: flagsOf(defenseSystemBoxes) },
];

const record = <Flag extends string>(flags: readonly Flag[], value: boolean) =>
  Object.fromEntries(flags.map((flag) => [flag, value])) as Record<Flag, boolean>;

export const everySystemAndPhase = (): SystemPhaseSelection =>
  record([...new Set(parents.flatMap(({ flag, children }) => [flag, ...children]))], true);
export const everyOffenseEvent = (): OffenseEventsSelection =>
  record(['allOffenseEvents', ...scoutingEventOffenseProps], true);
export const everyDefenseEvent = (): DefenseEventsSelection =>
  record(['allDefenseEvents', ...scoutingEventDefenseProps], true);
export const noTimeEvent = (): TimeEventsSelection => record(flagsOf(timeEventBoxes), false);
export const wholeGame = (): TimeOfEventsSelection => ({
  minSecondsSinceStartOfGame: 0,
  maxSecondsSinceStartOfGame: END_OF_GAME,
});

/** A tap on a box, with what it means for those above and below it. */
export function toggleSystemOrPhase(selection: SystemPhaseSelection, flag: SystemPhaseFlag): void {
  const setAll = (changed: SystemPhaseFlag, value: boolean): void => {
    selection[changed] = value;
    for (const child of parents.find((parent) => parent.flag === changed)?.children ?? []) setAll(child, value);
  };
  setAll(flag, !selection[flag]);
  for (const { flag: parent, children } of parents) selection[parent] = children.every((child) => selection[child]);
}

/** The same for a list of events under one box for all. */
export function toggleEvent<Flag extends string>(selection: Record<Flag, boolean>, all: Flag, flag: Flag): void {
  const value = !selection[flag];
  const events = (Object.keys(selection) as Flag[]).filter((other) => other !== all);
  for (const changed of flag === all ? events : [flag]) selection[changed] = value;
  selection[all] = events.every((event) => selection[event]);
}

type FilteredClip = Pick<ScoutingClipDto, 'offenseSystem' | 'phase' | 'defenseSystem' | 'secondsSinceStartOfGame'>;

/** Whether situation, phase, defence and time of a clip are among the chosen ones. */
export function isClipChosen(clip: FilteredClip, chosen: SystemPhaseSelection, time: TimeOfEventsSelection): boolean {
  const isTicked = (boxes: readonly FilterBox[], code?: string | null) =>
    boxes.some((it) => chosen[it.flag] && it.code === code);
  return (
    (chosen.allSystem || isTicked(systemBoxes, clip.offenseSystem)) &&
    (chosen.allPhases || isTicked(phaseBoxes, clip.phase)) &&
    (chosen.allDeffenseSystems || isTicked(defenseSystemBoxes, clip.defenseSystem)) &&
    isInTime(clip.secondsSinceStartOfGame, time)
  );
}

function isInTime(second: number, time: TimeOfEventsSelection): boolean {
  const { minSecondsSinceStartOfGame: from, maxSecondsSinceStartOfGame: to } = time;
  return second >= from && (to === END_OF_GAME || second <= to);
}

/** What the back end is asked for, so that it counts what the boxes say. */
export function generateScoutingFilters(
  chosen?: Partial<SystemPhaseSelection>,
  time?: Partial<TimeOfEventsSelection>,
): ClipFilters & Required<Pick<ClipFilters, 'offenseSystem' | 'phase'>> {
  const groups = (['inferiority', 'equality', 'superiority'] as const).filter((group) => chosen?.[group]);
  const phases = phaseBoxes.filter(({ flag }) => chosen?.[flag]);
  const { minSecondsSinceStartOfGame, maxSecondsSinceStartOfGame } = time ?? {};
  const isTimed = typeof minSecondsSinceStartOfGame === 'number' && typeof maxSecondsSinceStartOfGame === 'number';
  return {
    offenseSystem: chosen?.allSystem ? [] : groups.flatMap((group) => [...offenseSystemGroups[group]]),
    phase: chosen?.allPhases ? [] : phases.map(({ code }) => code),
    ...(isTimed && { minSecondsSinceStartOfGame, maxSecondsSinceStartOfGame }),
  };
}
