import type { TeamOverviewSubConsumerCore } from '../stats-library';

/**
 * What other consumers tell the team overview of a record, player by player. Each operation counts and publishes,
 * except for the ones that only count.
 */
export type SubConsumer = Pick<
  TeamOverviewSubConsumerCore,
  | 'addGoal'
  | 'addGoalGk'
  | 'addReceivedGoal'
  | 'addAssist'
  | 'addSave'
  | 'add7MetersFailedShot'
  | 'addSaveGk'
  | 'addPostOut'
  | 'add7MetersPostOut'
  | 'addPostOutGk'
  | 'addAttackFault'
  | 'addTechnicalMistake'
  | 'addLostBall'
  | 'add2MinEvent'
  | 'add7Meter'
  | 'add7MeterSuspension'
  | 'add1And1'
  | 'addFoul'
  | 'addShotBlocked'
  | 'add2Min'
  | 'addRedCard'
  | 'addBlueCard'
  | 'addYellowCard'
  | 'addPossessions'
  | 'addDefPossessions'
>;
