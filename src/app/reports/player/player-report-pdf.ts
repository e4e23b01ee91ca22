/*
 * Gathers what the dashboard hands over into one request and passes it to `openReport`.
 * Translation and date formatting travel as plain functions, so the code behind needs neither
 * service. The report's component is imported inside the callback, not with the dashboard. The
 * caller gets nothing to wait for.
 */
import type { LoadingController, ModalController } from '@ionic/angular';
import type { TranslateService } from '@ngx-translate/core';
import type { DashboardPlayerOption } from '../../api/model/statistics.model';
import type { CoreService } from '../../core/core.service';
import type { ShortDatePipe } from '../../core/pipes/date.pipes';
import { openReport } from '../open-report';
import type { PlayerReportExtraData, PlayerReportPrintOptions, PlayerReportRequest } from './player-report.model';

/** Prints a player's dashboard. The document opens in the viewer when it is ready. */
export function generatePlayerReportPdf(
  options: PlayerReportPrintOptions,
  loadingCtrl: LoadingController,
  trans: Pick<TranslateService, 'instant'>,
  position: string | null | undefined,
  dateFormatter: ShortDatePipe,
  players: ReadonlyMap<number, Pick<DashboardPlayerOption, 'name' | 'position'>>,
  playerId: number,
  modalCtrl: ModalController,
  core: Pick<CoreService, 'toastCtrl' | 'trans'>,
  extraData: PlayerReportExtraData,
): void {
  // Runs of spaces count as one. A third word is dropped, and an unknown id or a single word
  // leaves the rest as empty strings.
  const [firstName = '', lastName = ''] = players.get(playerId)?.name.trim().split(/\s+/) ?? [];
  const request: PlayerReportRequest = {
    ...{ options, extraData, firstName, lastName, position: position ?? '' },
    // Wrapped in a function, since `instant` would lose its `this` if it were passed on bare.
    translate: (key) => trans.instant(key),
    formatDate: (date) => dateFormatter.transform(date),
  };
  const host = { loadingCtrl, modalCtrl, toastCtrl: core.toastCtrl, trans: core.trans };
  void openReport(host, async () => {
    const { PlayerReportComponent: component } = await import('./player-report.component');
    return { component, inputs: () => ({ request }) };
  });
}
