/*
 * Keeps the choice in `value`, behind the `seasons` setter: the host's input, a confirmed pick and
 * the automatic pick of an only season all pass through it, and `seasonsChange` tells of each new
 * value. A confirmed pick is followed by `onChange` as well. Making a season the current one takes
 * another path, straight to the season service, and leaves the choice alone.
 */
import { AsyncPipe } from '@angular/common';
import { Component, DestroyRef, EventEmitter, inject, Input, type OnInit, Output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { asapScheduler, observeOn } from 'rxjs';
import type { Season } from '../../../api/model/account.model';
import { CoreService } from '../../core.service';
import { ListPickerComponent } from '../list-picker/list-picker.component';

/** Picks one season or several of the selected team account, and makes a season the current one. */
@Component({
  selector: 'app-seasons-select',
  imports: [AsyncPipe, IonButton, ListPickerComponent, TranslatePipe],
  templateUrl: './seasons-select.component.html',
})
export class SeasonsSelectComponent<V extends Season | Season[] | null | undefined> implements OnInit {
  private readonly core = inject(CoreService);
  private readonly destroyRef = inject(DestroyRef);
  private value?: V;

  protected readonly seasons$ = this.core.seasonService.seasons$;
  /** A second change at the same time could leave two current seasons. */
  protected isSaving = false;

  /** The value is a list of seasons; else it is one season. */
  @Input() multiple = true;
  @Output() readonly seasonsChange = new EventEmitter<V>();
  /** The user has confirmed a change. */
  @Output() readonly onChange = new EventEmitter<V>();

  @Input() set seasons(value: V | undefined) {
    // Stops the echo when a two-way binding hands the emitted value back. Identity counts: a new
    // array with the same seasons is a change and is emitted.
    if (value === this.value) return;
    this.value = value;
    this.seasonsChange.emit(value as V);
  }
  get seasons(): V | undefined {
    return this.value;
  }

  ngOnInit(): void {
    // A host's value must not change while the host is being drawn.
    this.seasons$.pipe(observeOn(asapScheduler), takeUntilDestroyed(this.destroyRef)).subscribe((seasons) => {
      // Null or a list of any other length leaves the choice as it is. With `multiple`, `choose`
      // makes a new array, so every list of one season that arrives is emitted again.
      if (seasons?.length === 1) this.choose(seasons);
    });
  }

  onSeasonSelect(): void {
    this.onChange.emit(this.value as V);
  }

  async changeCurrentSeason(season: Season): Promise<void> {
    if (this.isSaving) return;
    const { seasonService } = this.core;
    this.isSaving = true;
    try {
      // The current seasons are picked out once, before the first request, and cleared one after
      // the other. With 1 and 3 current and 2 chosen, the requests are 1 off, 3 off, 2 on. A
      // failed request ends the run before the new season is set.
      for (const former of (seasonService.seasons$.value ?? []).filter(({ isCurrent }) => isCurrent)) {
        await seasonService.updateSeason({ ...former, isCurrent: false });
      }
      await seasonService.updateSeason({ ...season, isCurrent: true });
    } finally {
      // Needed after a failure too, else no later change would start; the error still reaches the
      // caller.
      this.isSaving = false;
    }
  }

  protected readonly nameOf = ({ seasonName }: Season): string => seasonName;

  /**
   * Brings both forms of the value to a list: one season becomes a list of one, null or undefined
   * an empty list.
   */
  protected get chosen(): readonly Season[] {
    const value: Season | Season[] | null | undefined = this.value;
    return Array.isArray(value) ? value : value ? [value] : [];
  }

  /**
   * Needs both grants; without a selected account the list of grants is empty and the answer is
   * no.
   */
  protected get canSetCurrent(): boolean {
    const grants = this.core.accountEquipoService.selectedAccountEquipo$.value?.grants ?? [];
    return ['create_game', 'manage_teams'].every((grant) => grants.includes(grant));
  }

  protected get isListenedTo(): boolean {
    return this.seasonsChange.observed || this.onChange.observed;
  }

  protected onConfirmed(seasons: Season[]): void {
    // Without `multiple` an empty list has no season to take, so nothing is emitted; with it, an
    // empty list is a choice like any other.
    if (!this.multiple && !seasons.length) return;
    this.choose(seasons);
    this.onSeasonSelect();
  }

  private choose(seasons: Season[]): void {
    // The array is copied, so that the value is never the very array that `seasons$` holds.
    this.seasons = (this.multiple ? [...seasons] : seasons[0]) as V;
  }
}
