import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  Input,
  type OnChanges,
  Output,
  type SimpleChanges,
  type TemplateRef,
  ViewEncapsulation,
} from '@angular/core';
import { IonIcon } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { fileTrayOutline } from 'ionicons/icons';
import { PictureDirective } from '../picture/picture.directive';

addIcons({ fileTrayOutline });

export interface StackedPageRow<T> {
  item: T;
  selected: boolean;
}

const isSameKey = (a: unknown, b: unknown): boolean => String(a) === String(b);

/** A card with a header, a list of records to choose from, and a footer. */
@Component({
  selector: 'app-stacked-page',
  imports: [IonIcon, NgTemplateOutlet, PictureDirective, TranslatePipe],
  templateUrl: './stacked-page.component.html',
  styleUrl: './stacked-page.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
  encapsulation: ViewEncapsulation.None, // header and footer come from the host page
})
export class StackedPageComponent<T extends object> implements OnChanges {
  @Input() items?: readonly T[] | null;
  /** Field that identifies a record. */
  @Input() keyProp?: string;
  /** Flag field: records with it are not listed. */
  @Input() deletedFilterProp?: string;
  @Input() defaultItemImage = '/assets/avatar.svg';
  @Input() itemTemplate?: TemplateRef<StackedPageRow<T>>;
  @Input() itemTemplateExtra?: TemplateRef<StackedPageRow<T>>;
  @Input() foldersPage = false;
  /** Draws the whole list itself, where rows aren't chosen as wholes. */
  @Input() listTemplate?: TemplateRef<unknown>;
  /** Takes the place of an empty list's usual text. */
  @Input() emptyText?: string;
  @Input() selectedItem?: T | null;
  @Input() selectedItemKey?: unknown;

  @Output() readonly itemClick = new EventEmitter<T>();
  @Output() readonly selectedItemClick = new EventEmitter<T>();
  @Output() readonly selectedItemChange = new EventEmitter<T | null | undefined>();
  @Output() readonly selectedItemKeyChange = new EventEmitter<unknown>();

  ngOnChanges({ selectedItem, selectedItemKey }: SimpleChanges): void {
    if (selectedItem) this.select(this.selectedItem);
    if (selectedItemKey) this.selectByKey(this.selectedItemKey);
  }

  isSelected(item: T): boolean {
    if (!this.selectedItem || !this.keyProp) return item === this.selectedItem;
    return isSameKey(this.field(item, this.keyProp), this.field(this.selectedItem, this.keyProp));
  }

  /** Buttons and other controls inside a row act without selecting it: only marked elements do. */
  onItemClick(item: T, { target }: Event): void {
    if (!(target instanceof Element && target.classList.contains('clickAllowedSource'))) return;
    if (this.isSelected(item)) {
      this.selectedItemClick.emit(item);
      return;
    }
    this.select(item);
    this.itemClick.emit(item);
  }

  protected get listedItems(): readonly T[] {
    const { items, deletedFilterProp } = this;
    return (items ?? []).filter((item) => !deletedFilterProp || !this.field(item, deletedFilterProp));
  }

  protected field(item: T, name: string): unknown {
    return (item as Record<string, unknown>)[name];
  }

  private select(item: T | null | undefined): void {
    this.selectedItem = item;
    if (this.keyProp) this.selectedItemKey = item && this.field(item, this.keyProp);
    this.selectedItemChange.emit(item);
  }

  private selectByKey(key: unknown): void {
    const { keyProp } = this;
    this.select(keyProp ? this.items?.find((item) => isSameKey(this.field(item, keyProp), key)) : undefined);
    this.selectedItemKeyChange.emit(key);
  }
}
