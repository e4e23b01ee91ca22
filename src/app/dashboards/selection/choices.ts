import type { Season } from '../../api/model/account.model';
import type { GameType } from '../../api/model/game.model';
import type { DashboardGameOption } from '../../api/model/statistics.model';
import type { CoreService } from '../../core/core.service';

export interface GameTypeOption {
  type: GameType;
  name: string;
}

export function gameTypeOptions({ trans }: Pick<CoreService, 'trans'>): GameTypeOption[] {
  return [
    { type: 'LITE_MODE', name: trans.instant('Basic Mode') },
    { type: 'COMPLETE_MODE', name: trans.instant('Complete Mode') },
  ];
}

export const isGameType = (text: unknown): text is GameType => text === 'COMPLETE_MODE' || text === 'LITE_MODE';

/** Of games that are listed newest first. */
export const newestSix = (games: readonly DashboardGameOption[]): DashboardGameOption[] => games.slice(0, 6);

/** Without a choice the selected season counts. The back end takes an empty text for the current one. */
export function seasonIds(
  { seasonService }: Pick<CoreService, 'seasonService'>,
  chosen: readonly Season[] | null | undefined,
): string {
  const selected = seasonService.selectedSeason$.value;
  const seasons = chosen?.length ? chosen : selected ? [selected] : [];
  return seasons.map(({ id }) => id).join(',');
}
