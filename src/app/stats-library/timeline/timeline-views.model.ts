export interface GoalsOfFirstHalf {
  teamName: string;
  min5GoalCounter: number;
  min10GoalCounter: number;
  min15GoalCounter: number;
  min20GoalCounter: number;
  min25GoalCounter: number;
  min30GoalCounter: number;
  total: number;
}

export interface GoalsOfSecondHalf {
  teamName: string;
  min35GoalCounter: number;
  min40GoalCounter: number;
  min45GoalCounter: number;
  min50GoalCounter: number;
  min55GoalCounter: number;
  min60GoalCounter: number;
  total: number;
}

export interface GoalPossessionOverview {
  teamName: string;
  goals: number;
  /** Possession number of the team's latest shot from a known position. */
  possessions: number;
}

export interface XgItem {
  minutesSinceStartOfGame: number;
  xg: number;
}

export interface XGoalTimeSeries {
  teamName: string;
  /** Expected goals so far, one point per possession with a shot. */
  xGoalItems: XgItem[];
  minutes: number[];
}

export interface AccumulatedCounter {
  minuteOfGame: number;
  accumulatedCounter: number;
}

/** Victory percentage of one team; not kept within 0 to 100. */
export interface SemaphorModel {
  teamName: string;
  percent: number;
}

export interface TimeLineStatsModel {
  firstHalfGoals: GoalsOfFirstHalf;
  secondHalfGoals: GoalsOfSecondHalf;
  goalPossessionOverview: GoalPossessionOverview;
  xGoalItems: XGoalTimeSeries;
  accumulatedGoals: AccumulatedCounter[];
  accumulatedSaves: AccumulatedCounter[];
  accumulatedPosessions: AccumulatedCounter[];
  accumulatedLostBalls: AccumulatedCounter[];
  semaphor: SemaphorModel;
}
