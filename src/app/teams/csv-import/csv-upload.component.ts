/*
 * Offers the CSV template for download and imports a filled-in file. The chosen file is decoded to
 * text and parsed; then either the errors are shown and nothing is saved, or each parsed team is
 * sent to the team service. The saves aren't awaited: the popover opens at once and shares two
 * arrays with this class, which grow as the answers come in.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import type { Team } from '../../accounts/team.model';
import { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import { openDialog } from '../../core/openers';
import type { MessagePopoverComponent } from './message-popover.component';
import { TeamsCsvParser } from './teams-csv-parser';

/** Creates teams with their players from a file, which the user fills in from a template. */
@Component({
  selector: 'app-csv-upload',
  imports: [IonButton, TranslatePipe],
  templateUrl: './csv-upload.component.html',
  styleUrl: './csv-upload.component.scss',
})
export class CsvUploadComponent {
  private readonly core = inject(CoreService);
  private readonly logger = inject(Logger);

  protected onDownloadButtonClicked(): void {
    const link = document.createElement('a');
    link.href = '/assets/other/Teams_CSV_Template.csv';
    link.download = 'Teams CSV Template.csv';
    link.click();
  }

  protected async onCsvProccessClicked(field: HTMLInputElement): Promise<void> {
    if (field.files?.length !== 1) return;
    if (!('arrayBuffer' in Blob.prototype)) {
      alert('The File APIs are not fully supported by your browser. Fallback required.');
      return;
    }
    // The file is taken out before the field is cleared, since clearing empties the field's list.
    const [file] = field.files;
    field.value = ''; // else the browser ignores the same file once it is corrected
    this.importTeams(await readText(file));
  }

  private importTeams(text: string): void {
    // A parser keeps the errors and teams it has read, so each import needs its own.
    const parser = new TeamsCsvParser(this.logger);
    parser.parseInput(text);
    const errors = parser.getErrors();
    if (errors.length) {
      this.logger.error('CSVParseErrors', errors);
      this.showMessages({ popupType: 'ErrorMessage', messages: errors });
      return;
    }
    const teams = parser.getParsedTeams();
    this.logger.debug('CSVParsedTeams', teams);
    const messages: string[] = [];
    const failures: string[] = [];
    for (const team of teams) {
      // The saves run side by side, so the lines appear in the order of the answers, not of the
      // file.
      void this.core.teamService.upsertTeam(team as Team).then((isSaved) => {
        const result = isSaved ? 'was created successfully' : 'had a problem while saving to the server';
        messages.push(`${team.teamname} ${result}`);
        // The popover finds failed lines by their text, so the very string just pushed goes into
        // both lists.
        if (!isSaved) failures.push(messages.at(-1)!);
      });
    }
    this.showMessages({ popupType: 'SuccessMessage', messages, failures, isEmpty: !teams.length });
  }

  private showMessages(componentProps: Partial<MessagePopoverComponent>): void {
    void openDialog(
      this.core.popoverCtrl,
      async () => (await import('./message-popover.component')).MessagePopoverComponent,
      { backdropDismiss: false, componentProps, cssClass: 'confirm-popover' },
    );
  }
}

/** Spreadsheet programs write accents in UTF-8 or, by default, in the older encoding of Windows. */
async function readText(file: File): Promise<string> {
  const bytes = await file.arrayBuffer();
  try {
    // `fatal` makes invalid UTF-8 throw instead of yielding replacement characters. The "ñ" of a
    // Windows file is the single byte F1; followed by an "a" it is no valid UTF-8, so the second
    // decoder takes over. A byte order mark is dropped here, so the first line can still match a
    // section marker.
    return new TextDecoder('utf-8', { fatal: true }).decode(bytes);
  } catch {
    return new TextDecoder('windows-1252').decode(bytes);
  }
}
