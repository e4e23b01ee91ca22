import { ChangeDetectionStrategy, Component, ViewEncapsulation } from '@angular/core';

/** A row of list cards side by side that scrolls sideways. Style classes on it choose a layout for two cards. */
@Component({
  selector: 'app-stacked-navigation',
  template: '<ng-content />',
  styleUrl: './stacked-navigation.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
  encapsulation: ViewEncapsulation.None, // the cards come from the host page
})
export class StackedNavigationComponent {}
