import { Component, Input } from '@angular/core';
import type { Observable } from 'rxjs';
import type { IndividualStatsEventRow, TeamEventCounters, TeamOverviewViewModel } from '../../stats-library';

/** The players of one team with their figures or events, or the events of the whole team. */
@Component({ selector: 'app-team-stats', template: '' })
export class TeamStatsComponent {
  @Input() isPublic = false;
  @Input() homeTeamOverStats: readonly TeamOverviewViewModel[] | null = [];
  @Input() visitorTeamOverStats: readonly TeamOverviewViewModel[] | null = [];
  @Input() homeTeamEventCounters: TeamEventCounters | null = null;
  @Input() visitorTeamEventCounters: TeamEventCounters | null = null;
  @Input() homePlayerEventsTbl$?: Observable<readonly IndividualStatsEventRow[]>;
  @Input() visitorPlayerEventsTbl$?: Observable<readonly IndividualStatsEventRow[]>;
}
