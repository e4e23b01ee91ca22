import { inject, Injectable } from '@angular/core';
import { firstValueFrom, type Observable } from 'rxjs';
import { SessionService } from '../accounts/session.service';
import { ExternalAccountEquipoService } from '../api/external-account-equipo.service';
import type { CoreService } from '../core/core.service';
import { withoutFormula } from '../core/without-formula';
import type { PlayByPlayRecord } from '../stats-library';
import { isoText } from './clock/iso-text';
import { playByPlayCsv } from './records/play-by-play-csv';

/** Milliseconds. An iPad reads a file only when its user has agreed to the download. */
const PATIENCE = 60_000;

/** Saves records and tables as text files. */
@Injectable({ providedIn: 'root' })
export class CsvDownloadService {
  private readonly api = inject(ExternalAccountEquipoService);
  private readonly sessionService = inject(SessionService);
  private core!: CoreService;

  initCore(core: CoreService): void {
    this.core = core;
  }

  downloadFileAsCsv(startTime: Date, records: readonly PlayByPlayRecord[], gameLabel: string): void {
    const text = this.transformRecordsToFile(startTime, records, gameLabel);
    saveFile(text, 'text/csv;charset=utf-8;', `playByplay-${isoText(new Date())}.csv`);
  }

  transformRecordsToFile(_startTime: Date, records: readonly PlayByPlayRecord[], gameLabel: string): string {
    return playByPlayCsv(records, gameLabel);
  }

  exportArrayOfObjectsToCSV(rows: readonly object[], name: string): void {
    saveFile(this.convertToCSV(rows), 'text/csv;charset=utf-8', `${name}.csv`);
  }

  /** One line for the names of the members, one for each row. */
  convertToCSV(rows: readonly object[]): string {
    return [Object.keys(rows[0] ?? {}), ...rows.map((row) => Object.values(row))]
      .map((cells) => cells.map(withoutFormula).join(','))
      .join('\n');
  }

  /** Asks the back end to prepare the game's CSV for the team account. */
  csvRequest(gameId: number): Promise<boolean> {
    return this.request((uid, aid) =>
      this.api.accountEquipoHandlerControllerRequestGameCsv(String(uid), String(aid), String(gameId)),
    );
  }

  /** Tells the back end that an approved request is being used. */
  csvRequestConsume(gameId: number): Promise<boolean> {
    return this.request((uid, aid) =>
      this.api.accountEquipoHandlerControllerRequestCsvConsume(String(uid), String(aid), String(gameId)),
    );
  }

  private async request(send: (uid: number, aid: number) => Observable<void>): Promise<boolean> {
    const { loadingService } = this.core;
    await loadingService.present();
    try {
      const [uid, aid] = await this.sessionService.requestOwner();
      await firstValueFrom(send(uid, aid));
      return true;
    } finally {
      await loadingService.dismiss();
    }
  }
}

export function saveFile(text: string, type: string, name: string): void {
  const url = URL.createObjectURL(new Blob([text], { type }));
  const link = document.createElement('a');
  link.href = url;
  link.download = name;
  link.click();
  setTimeout(() => URL.revokeObjectURL(url), PATIENCE);
}
