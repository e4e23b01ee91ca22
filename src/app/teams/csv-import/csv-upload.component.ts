import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import type { Team } from '../../accounts/team.model';
import { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import { openDialog } from '../../core/openers';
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
    if (!('text' in Blob.prototype)) {
      alert('The File APIs are not fully supported by your browser. Fallback required.');
      return;
    }
    const text = await field.files[0].text();
    field.value = ''; // else the browser ignores the same file once it is corrected
    this.importTeams(text);
  }

  private importTeams(text: string): void {
    const parser = new TeamsCsvParser(this.logger);
    parser.parseInput(text);
    const errors = parser.getErrors();
    if (errors.length) {
      this.logger.error('CSVParseErrors', errors);
      this.showMessages('ErrorMessage', errors);
      return;
    }
    const teams = parser.getParsedTeams();
    this.logger.debug('CSVParsedTeams', teams);
    const results: string[] = [];
    for (const team of teams) {
      void this.core.teamService.upsertTeam(team as Team).then((isSaved) => {
        const result = isSaved ? 'was created successfully' : 'had a problem while saving to the server';
        results.push(`${team.teamname} ${result}`);
      });
    }
    this.showMessages('SuccessMessage', results);
  }

  private showMessages(popupType: 'ErrorMessage' | 'SuccessMessage', messages: readonly string[]): void {
    void openDialog(
      this.core.popoverCtrl,
      async () => (await import('./message-popover.component')).MessagePopoverComponent,
      { backdropDismiss: false, componentProps: { popupType, messages }, cssClass: 'confirm-popover' },
    );
  }
}
