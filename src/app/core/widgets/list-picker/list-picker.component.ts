/*
 * Draws a button with the words for the choice and, on a tap, hands its inputs to the modal list
 * as options. It waits until the modal closes and emits what was picked. It never changes `chosen`
 * itself: the field shows a new choice once the host passes `chosen` and `chosenText` back in.
 */
import { Component, EventEmitter, inject, Input, Output, type TemplateRef } from '@angular/core';
import { ModalController } from '@ionic/angular';
import type { ListPickerFooter, ListPickerOptions } from './list-picker-modal.component';

/** A field that opens its list in a modal. `open` also works for a field that the page doesn't show. */
@Component({
  selector: 'app-list-picker',
  template: `
    <button type="button" class="field-box" aria-haspopup="dialog" [name]="name" [disabled]="disabled" (click)="open()">
      @if (chosen.length) {
        <span>{{ chosenText }}</span>
      } @else {
        <span class="placeholder">{{ placeholder }}</span>
      }
    </button>
  `,
})
export class ListPickerComponent<T> implements Omit<ListPickerOptions<T>, 'label'> {
  private readonly modalCtrl = inject(ModalController);

  @Input() items: readonly T[] = [];
  @Input() chosen: readonly T[] = [];
  @Input() multiple = false;
  @Input() clearable = false;
  /**
   * `String` suits items that are plain texts; objects need a function of their own.
   */
  @Input() textOf: (item: T) => string = String;
  @Input() keyProp?: keyof T;
  @Input() hasSearch = false;
  @Input() hasSelectButtons = false;
  @Input() itemTemplate?: TemplateRef<{ $implicit: T }>;
  @Input() footerTemplate?: TemplateRef<ListPickerFooter<T>>;
  @Input() name = '';
  /**
   * Also names the open list, as its `label`.
   */
  @Input() placeholder = '';
  @Input() disabled = false;
  /** What the closed field says of the choice. */
  @Input() chosenText = '';

  @Output() readonly confirmed = new EventEmitter<T[]>();

  async open(): Promise<void> {
    // The modal's code is loaded at the first opening; later calls get the same module again.
    const { ListPickerModalComponent } = await import('./list-picker-modal.component');
    if (this.disabled) return; // another choice was quicker than the list
    // Read after the load, so that the list opens with the inputs as they are by then.
    const { items, chosen, multiple, clearable, textOf, keyProp } = this;
    const { hasSearch, hasSelectButtons, itemTemplate, footerTemplate } = this;
    const choice = await ListPickerModalComponent.Open(this.modalCtrl, {
      label: this.placeholder,
      items,
      chosen,
      multiple,
      clearable,
      textOf,
      keyProp,
      hasSearch,
      hasSelectButtons,
      itemTemplate,
      footerTemplate,
    });
    // An empty array is truthy, so a confirmed empty choice is emitted too; only `undefined`, from
    // a list closed without a choice, is dropped.
    if (choice) this.confirmed.emit(choice);
  }
}
