/*
 * Filters a list held in memory and shows a growing part of the matches. A search replaces the
 * rows with the first page, and each scroll to the end appends the next piece of the same matches,
 * worked out anew from the search text. Choosing a row closes the modal and hands the record
 * itself to whoever opened it.
 */
import { Component, ElementRef, inject, Input, type OnInit, ViewChild } from '@angular/core';
import {
  IonContent,
  IonIcon,
  IonInfiniteScroll,
  IonInfiniteScrollContent,
  ModalController,
  type ViewDidEnter,
} from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { checkmarkCircle, ellipseOutline } from 'ionicons/icons';
import { holdsText } from '../../core/holds-text';
import { SearchLineComponent } from '../table/search-line.component';

addIcons({ checkmarkCircle, ellipseOutline });

const FIRST_PAGE = 50;
const NEXT_PAGE = 30;

/** A user, or any record with a name. */
export interface SelectorItem {
  name?: string;
  email?: string;
  firstName?: string;
  lastName?: string;
}

/** Picks one record of a long list. It builds rows only for what the user scrolls to. */
@Component({
  selector: 'app-custom-item-selector',
  imports: [IonContent, IonIcon, IonInfiniteScroll, IonInfiniteScrollContent, SearchLineComponent, TranslatePipe],
  templateUrl: './custom-item-selector.component.html',
  styleUrl: './custom-item-selector.component.scss',
})
export class CustomItemSelectorComponent<Item extends SelectorItem> implements OnInit, ViewDidEnter {
  private readonly modalCtrl = inject(ModalController);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef);

  @Input() items?: readonly Item[];
  @Input() selectedItem?: Item | null;

  @ViewChild(IonContent) private readonly content?: IonContent;

  protected readonly firstPage = FIRST_PAGE;
  protected searchValue = '';
  protected itemsToShow: readonly Item[] = [];

  ngOnInit(): void {
    // With no search text yet, this shows the start of the whole list. The rows aren't rebuilt by
    // themselves when items changes later.
    this.search();
  }

  ionViewDidEnter(): void {
    this.element.nativeElement.querySelector('input')?.focus();
  }

  protected search(): void {
    this.itemsToShow = this.matches().slice(0, FIRST_PAGE);
    // During ngOnInit the view isn't built and content is still undefined; later this brings new
    // results back to their top.
    void this.content?.scrollToTop();
  }

  protected loadMore({ target }: Event): void {
    const shown = this.itemsToShow.length;
    // Matches keep their order, so cutting from the number already shown goes on without repeats:
    // with 70 matches and 50 shown, slice(50, 80) adds the last 20.
    this.itemsToShow = [...this.itemsToShow, ...this.matches().slice(shown, shown + NEXT_PAGE)];
    // Ionic sends no further ionInfinite event until complete is called.
    setTimeout(() => void (target as HTMLIonInfiniteScrollElement).complete(), 200);
  }

  protected selectItem(item: Item): void {
    this.selectedItem = item;
    void this.modalCtrl.dismiss(item);
  }

  /**
   * A record with neither address nor name has no label.
   */
  protected labelOf({ email, firstName, lastName, name }: Item): string | undefined {
    return email ? `${lastName ?? ''}, ${firstName ?? ''} - ${email}` : name;
  }

  private matches(): readonly Item[] {
    if (!this.searchValue) return this.items ?? [];
    // A record with a name is searched by that alone, others by first name, last name and address,
    // each tested by itself. Absent fields are skipped.
    return (this.items ?? []).filter(({ email, firstName, lastName, name }) =>
      (name ? [name] : [firstName, lastName, email]).some((text) => text && holdsText(text, this.searchValue)),
    );
  }
}
