import { NgTemplateOutlet } from '@angular/common';
import { Component, inject, Input, type OnInit, type TemplateRef } from '@angular/core';
import { IonButton, IonIcon, IonSearchbar, ModalController } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { checkmarkCircle, ellipseOutline } from 'ionicons/icons';
import { holdsText } from '../../holds-text';
import { openDialog } from '../../openers';

export interface ListPickerFooter<T> {
  /** The items marked in the open list. */
  $implicit: readonly T[];
  confirm: () => void;
}

export interface ListPickerOptions<T> {
  /** Names the list for a screen reader. */
  label: string;
  items: readonly T[];
  chosen?: readonly T[];
  /** One choice closes the list at once, unless it has a footer of its own. */
  multiple?: boolean;
  /** The one choice can be taken back. */
  clearable?: boolean;
  textOf: (item: T) => string;
  /** Field that tells the items apart, where a chosen item may be an older copy of a listed one. */
  keyProp?: keyof T;
  hasSearch?: boolean;
  /** "Select all" and "Select nothing" above the list. */
  hasSelectButtons?: boolean;
  itemTemplate?: TemplateRef<{ $implicit: T }>;
  /** Takes the place of the "OK" button. */
  footerTemplate?: TemplateRef<ListPickerFooter<T>>;
}

/** A list in a modal from which one item or several are picked. */
@Component({
  imports: [IonButton, IonIcon, IonSearchbar, NgTemplateOutlet, TranslatePipe],
  templateUrl: './list-picker-modal.component.html',
  styleUrl: './list-picker-modal.component.scss',
})
export class ListPickerModalComponent<T> implements ListPickerOptions<T>, OnInit {
  private readonly modalCtrl = inject(ModalController);

  @Input() label = '';
  @Input() items: readonly T[] = [];
  @Input() chosen: readonly T[] = [];
  @Input() multiple = false;
  @Input() clearable = false;
  @Input() textOf: (item: T) => string = String;
  @Input() keyProp?: keyof T;
  @Input() hasSearch = false;
  @Input() hasSelectButtons = false;
  @Input() itemTemplate?: TemplateRef<{ $implicit: T }>;
  @Input() footerTemplate?: TemplateRef<ListPickerFooter<T>>;

  protected marked: readonly T[] = [];
  protected search = '';

  /** Resolves with the choice, or with nothing when the list is closed without one. */
  static Open<T>(modalCtrl: ModalController, options: ListPickerOptions<T>): Promise<T[] | undefined> {
    return openDialog(modalCtrl, async () => ListPickerModalComponent, {
      componentProps: { ...options },
      cssClass: 'list-picker-modal',
    });
  }

  constructor() {
    addIcons({ checkmarkCircle, ellipseOutline });
  }

  ngOnInit(): void {
    const keyOf = (item: T): unknown => (this.keyProp ? item[this.keyProp] : item);
    const chosenKeys = this.chosen.map(keyOf);
    this.marked = this.items.filter((item) => chosenKeys.includes(keyOf(item)));
  }

  protected get shownItems(): readonly T[] {
    return this.search ? this.items.filter((item) => holdsText(this.textOf(item), this.search)) : this.items;
  }

  protected toggle(item: T): void {
    if (this.multiple) {
      this.marked = this.marked.includes(item) ? this.marked.filter((other) => other !== item) : [...this.marked, item];
      return;
    }
    this.marked = [item];
    if (!this.footerTemplate) this.confirm();
  }

  protected markAll(): void {
    this.marked = this.items;
  }

  protected readonly confirm = (): void => void this.modalCtrl.dismiss([...this.marked]);
}
