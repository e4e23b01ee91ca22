/*
 * Edits a list of members in place: rows are added and removed, and grants switched on and off, in
 * the array the parent passed in. No event tells the parent of a change, so it has to pass a copy
 * if the original must survive a cancel.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectorRef, Component, ElementRef, inject, Input } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonInput } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { addOutline, trashOutline } from 'ionicons/icons';
import type { AccountEquipoUser, Grant } from '../../../api/model/account.model';
import { CoreService } from '../../../core/core.service';
import { IconButtonComponent } from '../../../core/widgets/icon-button/icon-button.component';
import { TooltipDirective } from '../../../core/widgets/tooltip/tooltip.directive';

addIcons({ addOutline, trashOutline });

/** The members of a team account with their grants. Every change goes straight into the given list. */
@Component({
  selector: 'app-account-equipo-members',
  imports: [AsyncPipe, FormsModule, IconButtonComponent, IonInput, TooltipDirective, TranslatePipe],
  templateUrl: './account-equipo-members.component.html',
  styleUrl: './account-equipo-members.component.scss',
})
export class AccountEquipoMembersComponent {
  private readonly changeDetector = inject(ChangeDetectorRef);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly user$ = inject(CoreService).userService.user$;

  @Input({ required: true }) users: AccountEquipoUser[] = [];
  @Input({ required: true }) availableGrants: readonly Grant[] = [];
  /** In a popup the grants read as words, and the buttons need no tooltips. */
  @Input() isInPopup = false;

  /**
   * Adds a blank member at the end of the list and brings the row into view.
   */
  addUser(): void {
    this.users.push({ userEmail: '', grants: [] });
    // The new row has to be rendered first, or the last element would still be the one before it.
    this.changeDetector.detectChanges();
    this.element.lastElementChild!.scrollIntoView({ block: 'nearest' });
  }

  /**
   * Finds the member by identity, so it must be an object from this list: for a copy indexOf gives
   * -1, and splice would then take out the last member.
   */
  deleteMe(member: AccountEquipoUser): void {
    this.users.splice(this.users.indexOf(member), 1);
  }

  /**
   * A member without a grants list counts as having none.
   */
  hasGrant({ grants }: AccountEquipoUser, grant: Grant): boolean {
    return grants?.includes(grant) ?? false;
  }

  toggleGrant(member: AccountEquipoUser, grant: Grant): void {
    // Creates a missing list on the member itself, so that the grant added below is kept.
    member.grants ??= [];
    const index = member.grants.indexOf(grant);
    if (index < 0) member.grants.push(grant);
    else member.grants.splice(index, 1);
  }
}
