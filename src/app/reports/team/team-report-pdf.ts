/*
 * Gathers the dashboard's options and the chosen team into one request and has openReport show the
 * report's component with it.
 */
import type { LoadingController, ModalController } from '@ionic/angular';
import type { TranslateService } from '@ngx-translate/core';
import type { Team } from '../../accounts/team.model';
import type { CoreService } from '../../core/core.service';
import { openReport } from '../open-report';
import type { TeamReportPrintOptions, TeamReportRequest } from './team-report.model';

/** Prints a team's dashboard. The document opens in the viewer when it is ready. */
export function generateTeamReportPdf(
  options: TeamReportPrintOptions,
  loadingCtrl: LoadingController,
  trans: Pick<TranslateService, 'instant'>,
  modalCtrl: ModalController,
  selectedTeam: number,
  team: Team | undefined,
  core: Pick<CoreService, 'toastCtrl' | 'trans'>,
): void {
  // The dashboard's list of teams has priority for the name, then the team passed in. An empty
  // name in the list is kept, as ?? passes over null and undefined only.
  const request: TeamReportRequest = {
    ...{ options, team },
    name: options.teams.find(({ id }) => id === selectedTeam)?.name ?? team?.teamname ?? '',
    translate: (key) => trans.instant(key),
  };
  const host = { loadingCtrl, modalCtrl, toastCtrl: core.toastCtrl, trans: core.trans };
  // Not awaited, so the caller goes on at once. The component is imported when the callback runs,
  // which keeps its code from loading earlier.
  void openReport(host, async () => {
    const { TeamReportComponent: component } = await import('./team-report.component');
    return { component, inputs: () => ({ request }) };
  });
}
