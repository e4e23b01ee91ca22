/*
 * Hands on each change of the text at once, but asks for a search only when the form is submitted.
 * The text isn't stored here and the search event doesn't carry it, so the parent has to take over
 * each change and search with its own copy.
 */
import { Component, EventEmitter, Input, Output } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonButton, IonIcon } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { searchOutline } from 'ionicons/icons';

addIcons({ searchOutline });

/** A search that starts at the button or with Enter, not while the user types. */
@Component({
  selector: 'app-search-line',
  imports: [FormsModule, IonButton, IonIcon, TranslatePipe],
  template: `
    <form (ngSubmit)="searched.emit()">
      <input
        #field
        name="search"
        type="search"
        [attr.aria-label]="'Search' | translate"
        [ngModel]="value"
        [placeholder]="'Search' | translate"
        (ngModelChange)="valueChange.emit($event)"
      />
      <ion-button fill="outline" type="submit">
        <ion-icon slot="start" name="search-outline" aria-hidden="true" />
        {{ 'Search' | translate }}
      </ion-button>
    </form>
  `,
  styleUrl: './search-line.component.scss',
})
export class SearchLineComponent {
  @Input() value = '';
  /**
   * Named after the input with "Change" added, which lets a parent bind both as [(value)].
   */
  @Output() readonly valueChange = new EventEmitter<string>();
  @Output() readonly searched = new EventEmitter<void>();
}
