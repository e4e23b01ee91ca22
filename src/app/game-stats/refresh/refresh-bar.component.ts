import { Component, Input } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonButton, IonToggle } from '@ionic/angular';
import { NgSelectModule } from '@ng-select/ng-select';
import { TranslatePipe } from '@ngx-translate/core';
import type { RefreshedPage } from './refreshed-page';

/** Refreshes a page at once, or every so often. The timer is the page's: it outlives these controls. */
@Component({
  selector: 'app-refresh-bar',
  imports: [FormsModule, IonButton, IonToggle, NgSelectModule, TranslatePipe],
  templateUrl: './refresh-bar.component.html',
  styleUrl: './refresh-bar.component.scss',
})
export class RefreshBarComponent {
  @Input({ required: true }) page!: RefreshedPage;

  protected readonly intervals = [10, 30, 60, 120];
}
