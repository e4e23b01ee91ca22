import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** Stands where a game could be started, if this version weren't too old for it. */
@Component({
  selector: 'app-update-notice',
  imports: [TranslatePipe],
  template: `
    <strong>{{ 'UPDATE REQUIRED' | translate }}</strong>
    {{ 'Mandatory version upgrade is required to track a game, please upgrade to continue' | translate }}
  `,
  styles: `
    :host {
      display: block;
      padding: var(--vel-space-2);
      border-radius: var(--vel-radius-small);
      background: var(--vel-danger-ground);
      color: var(--vel-danger-text);
    }
  `,
})
export class UpdateNoticeComponent {}
