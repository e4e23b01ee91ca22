/*
 * Keeps the statistics of a team's players, with counts and play time split by half.
 * addPlayerEvent is the entry point: it finds the player by id and routes by event type, with
 * starts and ends going to the play time, shots to the goal counters, PASSIVE nowhere and the rest
 * to the phase counters. A halftime other than T1 goes to the second half. Events have to arrive
 * in game order, because play time builds on the events already stored.
 */
import type { EventTime } from '../event-time.model';
import type { GameTeamModel } from '../game.model';
import { calculateNewAggPlaytime, calculatePlaytimeSecWithCurrent } from '../play-time-helpers';
import type { EventType, PlayerPosition } from '../vocabulary';
import { PlayerStatsCounterWithPhase } from './phase-counter.model';
import type { PlayerEvent } from './player-event.model';
import { PlayerGoalCounter } from './shot-counter.model';

export interface ListedEvent {
  sequenceNumber: number;
  eventTime: EventTime;
  eventType: EventType;
}

/** One player in one game, each half apart. */
export class PlayerStatisticsModel {
  currentSequenceNumber = 0;
  readonly eventList: ListedEvent[] = [];
  readonly playTimeT1List: PlayerEvent[] = [];
  readonly playTimeT2List: PlayerEvent[] = [];
  playTimeCounterSecT1 = 0;
  playTimeCounterSecT2 = 0;
  readonly eventCounterMapT1 = new Map<EventType, PlayerStatsCounterWithPhase>();
  readonly eventCounterMapT2 = new Map<EventType, PlayerStatsCounterWithPhase>();
  readonly goalCounterMapT1 = new PlayerGoalCounter();
  readonly goalCounterMapT2 = new PlayerGoalCounter();

  constructor(
    readonly id: number,
    readonly backNumber: number | null,
    readonly name: string,
    readonly position: PlayerPosition,
  ) {}

  addEvent(event: PlayerEvent): void {
    this.listEvent(event);
    const counters = event.eventTime.halftime === 'T1' ? this.eventCounterMapT1 : this.eventCounterMapT2;
    // A counter is created at the first event of its type, so a type that has not happened in a
    // half has no entry rather than a zero.
    const counter = counters.get(event.eventType) ?? new PlayerStatsCounterWithPhase(event.eventType);
    counter.incrementCounter(event.phase);
    counters.set(event.eventType, counter);
  }

  addGoalEvent(event: PlayerEvent): void {
    this.listEvent(event);
    const counter = event.eventTime.halftime === 'T1' ? this.goalCounterMapT1 : this.goalCounterMapT2;
    counter.incrementGoalPositionCounter(event);
  }

  /** A second start or end in a row is ignored. */
  addPlayTimeEvent(event: PlayerEvent): void {
    const isFirstHalf = event.eventTime.halftime === 'T1';
    const events = isFirstHalf ? this.playTimeT1List : this.playTimeT2List;
    // An empty list gives undefined here, so the first event of a half is kept whatever its type.
    if (events.at(-1)?.eventType === event.eventType) return;
    // The sum is taken before the push, so the helper gets the list without the new event: a start
    // at 0 and an end at 600 turn 0 into 600.
    if (isFirstHalf) this.playTimeCounterSecT1 = calculateNewAggPlaytime(this.playTimeCounterSecT1, events, event);
    else this.playTimeCounterSecT2 = calculateNewAggPlaytime(this.playTimeCounterSecT2, events, event);
    events.push(event);
  }

  getPlayTimeT1(currentSecond = 0): number {
    return calculatePlaytimeSecWithCurrent(this.playTimeCounterSecT1, this.playTimeT1List, currentSecond);
  }

  getPlayTimeT2(currentSecond = 0): number {
    return calculatePlaytimeSecWithCurrent(this.playTimeCounterSecT2, this.playTimeT2List, currentSecond);
  }

  getPlayTimeAll(): number {
    // No current second is passed, so a spell still running is left out of the total.
    return this.getPlayTimeT1() + this.getPlayTimeT2();
  }

  private listEvent({ eventTime, eventType }: PlayerEvent): void {
    // Numbers start at 0 and run on through both halves; play-time events are not listed and use
    // none up.
    this.eventList.push({ sequenceNumber: this.currentSequenceNumber++, eventTime, eventType });
  }
}

/** The players of one team. */
export class PlayerTeamStatisticsModel {
  readonly playerMap: ReadonlyMap<number, PlayerStatisticsModel>;

  constructor(
    readonly id: number,
    readonly name: string,
    readonly gameTeamModel: GameTeamModel,
  ) {
    this.playerMap = this.initPlayer();
  }

  initPlayer(): Map<number, PlayerStatisticsModel> {
    return new Map(
      this.gameTeamModel.players.map(({ id, backNumber, name, position, isBench }) => {
        const player = new PlayerStatisticsModel(id, backNumber, name, position);
        // Players on court get an open start at second 0, from which their first end is measured;
        // bench players begin with an empty list.
        if (!isBench) player.addPlayTimeEvent(startOfGame());
        return [id, player];
      }),
    );
  }

  addPlayerEvent(playerId: number, event: PlayerEvent): void {
    // An id outside the team gives undefined, and the optional calls below then do nothing.
    const player = this.playerMap.get(playerId);
    switch (event.eventType) {
      case 'PASSIVE':
        return;
      case 'PLAY_TIME_START':
      case 'PLAY_TIME_END':
        return player?.addPlayTimeEvent(event);
      case 'GOAL':
      case 'SAVE':
      case 'POST_OUT':
        return player?.addGoalEvent(event);
      default:
        return player?.addEvent(event);
    }
  }
}

function startOfGame(): PlayerEvent {
  return {
    eventType: 'PLAY_TIME_START',
    phase: 'PHASE_UNDEFINED',
    eventTime: {
      halftime: 'T1',
      minutesSinceHalftime: 0,
      secondsSinceHalftime: 0,
      secondsSinceStartOfGame: 0,
      timestamp: new Date(),
    },
  };
}
