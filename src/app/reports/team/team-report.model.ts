import type { Team } from '../../accounts/team.model';
import type { DashboardGameOption, DashboardTeamOption } from '../../api/model/statistics.model';
import type { StatsTemplateRow } from '../../stats-data/counter-list-mapper';
import type { IndividualTableRow } from '../../stats-data/player-stats-table-mapper';
import type { CounterModel, GameSystemStatsViewRow } from '../../stats-library';
import type { DashboardQuickStats } from '../quick-stats-table';

/** One figure of a team in each of its last games. */
export interface PaceAndPhaseRow {
  /** What the figure is, to be translated. */
  template: string;
  [game: `game${number}`]: string | number;
}

/** The figures that the dashboard shows. */
export interface TeamReportPrintOptions {
  quickStats: DashboardQuickStats;
  /** Goals received, and saves. */
  goalkeeperSaves: readonly number[];
  /** Goals received, and all shots that didn't go in. */
  goalkeeperNoGoals: readonly number[];
  /** From every place on the court into every part of the goal: the team's own, or those that it received. */
  shots: readonly CounterModel[];
  /** Who passes to whom, and who scores, as SVG. */
  connections: string;
  /** What the team did in defence. */
  teamEventsTbl3: readonly StatsTemplateRow[];
  /** The same in attack. */
  teamEventsTbl4: readonly StatsTemplateRow[];
  /** Those in sight: the labels, then one a game. */
  paceAndPhaseColumns: readonly { prop: string; code?: string }[];
  /** The last one leads to the games, which paper can't. */
  paceAndPhase: readonly PaceAndPhaseRow[];
  playersTbl: readonly IndividualTableRow[];
  gameSystemTbl: readonly GameSystemStatsViewRow[];
  teams: readonly DashboardTeamOption[];
  selectedGames: readonly DashboardGameOption[];
  /** Prints where shots were taken from instead, place by place. */
  goalkeeperReport?: boolean;
}

/** What the report's view has drawn. */
export interface TeamReportPictures {
  /** A goal and a court of all shots, or of each place that had some. */
  shots: readonly string[];
  /** Rings as PNG data. */
  goalkeeperSaves: string;
  goalkeeperNoGoals: string;
}

/** One report, from the tap on the button to the finished document. */
export interface TeamReportRequest {
  options: TeamReportPrintOptions;
  name: string;
  /** Absent where the device doesn't know the team. */
  team?: Pick<Team, 'shieldUrl' | 'country' | 'division' | 'gender'>;
  translate(key: string): string;
}
