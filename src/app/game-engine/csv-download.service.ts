import { Injectable } from '@angular/core';
import type { CoreService } from '../core/core.service';
import type { PlayByPlayRecord } from '../stats-library';

/** Saves records and tables as text files. */
@Injectable({ providedIn: 'root' })
export class CsvDownloadService {
  initCore(_core: CoreService): void {}

  downloadFileAsCsv(_startTime: Date, _records: readonly PlayByPlayRecord[], _gameLabel: string): void {
    throw new Error('not built yet');
  }

  transformRecordsToFile(_startTime: Date, _records: readonly PlayByPlayRecord[], _gameLabel: string): string {
    throw new Error('not built yet');
  }

  exportArrayOfObjectsToCSV(_rows: readonly object[], _name: string): void {
    throw new Error('not built yet');
  }

  convertToCSV(_rows: readonly object[]): string {
    throw new Error('not built yet');
  }

  /** Asks the back end to prepare the game's CSV for the team account. */
  async csvRequest(_gameId: number): Promise<boolean> {
    throw new Error('not built yet');
  }

  /** Tells the back end that an approved request is being used. */
  async csvRequestConsume(_gameId: number): Promise<boolean> {
    throw new Error('not built yet');
  }
}
