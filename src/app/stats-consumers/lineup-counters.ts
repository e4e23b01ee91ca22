/** Seconds on court, by the side with the ball and its numerical situation. */
export interface PlayedTimeCounters {
  playedTimeOffense: number;
  playedTimeDefense: number;
  playedTimeOffenseInferiority: number;
  playedTimeDefenseInferiority: number;
  playedTimeOffenseSuperiority: number;
  playedTimeDefenseSuperiority: number;
  playedTimeOffenseEquality: number;
  playedTimeDefenseEquality: number;
}

export interface SituationEventCounters {
  eventsFastBreak: number;
  eventsCounterGoal: number;
  eventsOffensePositional: number;
  eventsSuperiority7vs6: number;
  eventsSuperiority6vs5: number;
  eventsSuperiorityOthers: number;
  eventsEquality: number;
  eventsInferiority: number;
  eventsDefense: number;
  eventsOffense: number;
}

export interface TeamEventCounts extends SituationEventCounters {
  timeOuts: number;
  gkReceivedInferiority: number;
}

export interface PlayerEventCounts extends SituationEventCounters {
  yellowCard: number;
  blueCard: number;
  redCard: number;
}

/** What a team did with exactly these players on court. */
export interface LineupCounters {
  /** Player ids, highest first, joined by ":". */
  lineup: string;
  teamId: number;
  teamName: string;
  lastPossId: number;
  possessionsPlayed: number;
  possessionsOffense: number;
  possessionsDefense: number;
  goals: number;
  saves: number;
  lostBalls: number;
  /** Possessions defended without a goal. */
  noGoals: number;
}
