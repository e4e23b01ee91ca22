import { Directive, inject, Input } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import type { GameType } from '../api/model/game.model';
import { CoreService } from '../core/core.service';
import type { StatsColumn } from '../core/widgets/stats-table/stats-column.model';
import { csvField } from './csv-field';
import type { DashboardConf } from './dashboard-conf.model';
import { tellFailure } from './reads';

/** What the dashboards of a player and of a team have in common. */
@Directive()
export abstract class Dashboard {
  protected readonly core = inject(CoreService);
  protected readonly service = this.core.dashboardsService;
  protected readonly confData = new BehaviorSubject<DashboardConf | null>(null);
  protected readonly translate = (text: string) => this.core.i18nService.tg(text);

  @Input() set conf(conf: DashboardConf | null) {
    if (conf) this.confData.next(conf);
  }

  get selectedType(): GameType | undefined {
    return this.confData.value?.mode;
  }

  protected get isGameSystemEnabled(): boolean {
    const { gameSystems$, gameSystemEnabled$ } = this.core.gameDataService;
    return gameSystems$.value.length > 0 && gameSystemEnabled$.value;
  }

  /** Where the games are that tables lead to. */
  protected get teamAccountId(): number | undefined {
    return this.confData.value?.aeOverride ?? this.selectedTeamAccount?.id;
  }

  /** Browsers forget in the frame of a website who is signed in, and it is no place to sign in. */
  protected get linkTarget(): string | undefined {
    return this.confData.value?.aeOverride ? '_blank' : undefined;
  }

  protected mayAll(grants: readonly string[]): boolean {
    return grants.every((grant) => this.selectedTeamAccount?.grants?.includes(grant));
  }

  /** A report comes whole or not at all. Its button waits for what is on its way, so what lacks could not be read. */
  protected canPrint(answers: readonly { isAnswered: boolean }[]): boolean {
    const isWhole = answers.every(({ isAnswered }) => isAnswered);
    if (!isWhole) tellFailure(this.core);
    return isWhole;
  }

  /** Saves these columns as a file. Without rows there is none. */
  protected saveAsCsv<Row extends object>(name: string, columns: readonly StatsColumn<Row>[], rows: readonly Row[]) {
    const records = rows.map((row) =>
      Object.fromEntries(columns.map(({ prop }) => [prop, csvField(row[prop as keyof Row])])),
    );
    if (records.length) this.core.csvDownloadService.exportArrayOfObjectsToCSV(records, name);
  }

  private get selectedTeamAccount() {
    return this.core.accountEquipoService.selectedAccountEquipo$.value;
  }
}
