/*
 * Passes on a stream of team statistics with each row cut down to the seven fields named in the
 * model below.
 */
import { Pipe, type PipeTransform } from '@angular/core';
import { map, type Observable } from 'rxjs';
import type { TeamOverviewViewModel } from '../../stats-library';

/** What the courts show of a player's shots. */
export type MinimalOverviewStatsModel = Pick<
  TeamOverviewViewModel,
  'goals' | 'failedShots' | 'saves' | 'postOuts' | 'goalsReceived' | 'playerId' | 'playerPosition'
>;

@Pipe({ name: 'overviewStatsTransformer' })
export class OverviewStatsTransformerPipe implements PipeTransform {
  transform(rows$: Observable<TeamOverviewViewModel[]>): Observable<MinimalOverviewStatsModel[]> {
    // The pipe is pure, so a template has to hand in the same Observable each time: another one
    // gives another result stream.
    return rows$.pipe(
      map((rows) =>
        rows.map(({ goals, failedShots, saves, postOuts, goalsReceived, playerId, playerPosition }) => ({
          goals,
          failedShots,
          saves,
          postOuts,
          goalsReceived,
          playerId,
          playerPosition,
        })),
      ),
    );
  }
}
