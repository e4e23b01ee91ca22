import { Component, Input, type OnChanges, type OnInit, type SimpleChanges } from '@angular/core';

/** One tab of a strip. Its content is on the page only while the tab is active. */
@Component({
  selector: 'app-custom-tab',
  template: `
    @if (isActive) {
      <ng-content />
    }
  `,
  styles: `
    :host {
      display: none;
    }

    :host(.is-active) {
      display: block;
    }

    :host(.full-height) {
      flex: 1;
      min-height: 0;
    }
  `,
  host: { '[class.is-active]': 'isActive', '[class.full-height]': 'fullHeight && isActive' },
})
export class CustomTabComponent implements OnInit, OnChanges {
  @Input({ required: true }) label!: string;
  /** Tells the tab apart where the label can't, for example because it is translated. */
  @Input() key?: unknown;
  @Input() iconName?: string;
  /** The host's selection. */
  @Input() selected?: unknown;
  @Input() defaultTab = false;
  @Input() fullHeight = false;

  isActive = false;

  get identity(): unknown {
    return this.key ?? this.label;
  }

  // At the start `defaultTab` decides, whatever the host has selected by then.
  ngOnInit(): void {
    this.isActive = this.defaultTab;
  }

  ngOnChanges({ selected }: SimpleChanges): void {
    if (selected && !selected.firstChange) this.isActive = this.selected === this.identity;
  }
}
