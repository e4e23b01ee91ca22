/*
 * Keeps the categories of a team account and the actions in them. The handlers ask for input in a
 * popup, hand the result to the data service and leave the lists on the page alone: those change
 * when gameSystems$ brings a new list, which inOrder sorts by id. The selected category is looked
 * up again in each new list. Reading starts whenever the view is entered, provided that the user
 * has the manage_teams grant.
 */
import { AsyncPipe } from '@angular/common';
import { afterNextRender, Component, ElementRef, inject, Injector, type Type, ViewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonButton, IonCheckbox, IonContent, IonIcon, type ViewWillEnter } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { addOutline, trashOutline } from 'ionicons/icons';
import { map } from 'rxjs';
import type { GameSystemAction, GameSystemCategory } from '../../api/model/game-system.model';
import { CoreService } from '../../core/core.service';
import { HeaderContainerComponent } from '../../core/header/header-container.component';
import { Logger } from '../../core/logger';
import { closeDialogsOnLeave, type DialogAnswer, showDialog } from '../../core/openers';
import { IconButtonComponent } from '../../core/widgets/icon-button/icon-button.component';
import { StackedNavigationComponent } from '../../core/widgets/stacked-pages/stacked-navigation.component';
import { StackedPageComponent } from '../../core/widgets/stacked-pages/stacked-page.component';
import { ConfirmDeletePopupComponent } from './confirm-delete-popup.component';
import { type ActionFields, CreateActionPopupComponent } from './create-action-popup.component';
import { CreateCategoryPopupComponent } from './create-category-popup.component';
import { actionConstant, freeColor, inOrder, MAX_ACTIONS, MAX_CATEGORIES } from './game-system-rules';

addIcons({ addOutline, trashOutline });

/** Where coaches name the tactical actions that they attach to the events of a game. */
@Component({
  selector: 'app-game-system-setup-page',
  imports: [
    AsyncPipe,
    HeaderContainerComponent,
    IconButtonComponent,
    IonButton,
    IonCheckbox,
    IonContent,
    IonIcon,
    StackedNavigationComponent,
    StackedPageComponent,
    TranslatePipe,
  ],
  templateUrl: './game-system-setup.page.html',
  styleUrl: './game-system-setup.page.scss',
})
export class GameSystemSetupPage implements ViewWillEnter {
  private readonly core = inject(CoreService);
  /**
   * Field initializers run from top to bottom, so core has to stand above this line and
   * gameSystemEnabled$ below it.
   */
  private readonly gameDataService = this.core.gameDataService;
  private readonly logger = inject(Logger);
  /**
   * selectCategory runs outside an injection context, where afterNextRender works only with an
   * injector handed to it.
   */
  private readonly injector = inject(Injector);

  protected readonly maxCategories = MAX_CATEGORIES;
  protected readonly maxActions = MAX_ACTIONS;
  protected readonly gameSystemEnabled$ = this.gameDataService.gameSystemEnabled$;
  protected categories: GameSystemCategory[] = [];
  /** The category whose actions are shown, always as the latest list has it. */
  protected selectedCategory?: GameSystemCategory;

  /**
   * With read: ElementRef the query gives the DOM element, which scrollIntoView needs. It is
   * undefined as long as the template shows no such element.
   */
  @ViewChild('actions', { read: ElementRef }) private readonly actionsPage?: ElementRef<HTMLElement>;

  /**
   * takeUntilDestroyed without an argument needs an injection context, so the subscription has to
   * be made in the constructor.
   */
  constructor() {
    closeDialogsOnLeave(this.core);
    this.gameDataService.gameSystems$.pipe(map(inOrder), takeUntilDestroyed()).subscribe((categories) => {
      this.categories = categories;
      // Compared by id, because inOrder makes new category objects each time. With category 7
      // selected and a new list of 3 and 9, the selection becomes undefined.
      this.selectedCategory = categories.find(({ id }) => id === this.selectedCategory?.id);
    });
  }

  /** Another team account gets a page of its own, so this is also where a switch ends. */
  ionViewWillEnter(): void {
    if (this.core.userService.checkForGrant('manage_teams')) void this.load();
  }

  /**
   * Switches the feature on as well, just as createOrEditCategory does with a first category.
   */
  protected createDefault(): void {
    this.gameDataService.createDefaultGameSystems();
    this.gameDataService.setGameSystemEnabledFlag(true);
  }

  protected selectCategory(category: GameSystemCategory): void {
    this.selectedCategory = category;
    // On a phone the actions stand beside the screen.
    const showActions = () => this.actionsPage?.nativeElement.scrollIntoView({ behavior: 'smooth', block: 'nearest' });
    // The actions of the new selection are in the DOM only after Angular has rendered it, so
    // scrolling at once could miss them.
    afterNextRender(showActions, { injector: this.injector });
  }

  /**
   * With a category it renames that one, without it creates one. A popup closed without data
   * changes nothing.
   */
  protected async createOrEditCategory(category?: GameSystemCategory): Promise<void> {
    const { data } = await this.ask<{ name: string }>(CreateCategoryPopupComponent, { category });
    if (!data) return;
    // An empty list means that this is the first category, and with it the feature is switched on.
    if (!this.categories.length) this.gameDataService.setGameSystemEnabledFlag(true);
    // An existing category keeps its id, colour and actions, and only the name is replaced. A new
    // one takes the first free colour: with red and yellow in use it gets blue. Once all four are
    // in use no colour is left, so MAX_CATEGORIES must not grow beyond the colours.
    this.gameDataService.createOrUpdateGameSystemCategory({
      ...(category ?? { colorCode: freeColor(this.categories), gameSystems: [] }),
      categoryName: data.name,
    });
  }

  /** A refused name comes back into the popup, with the reason. */
  protected async createOrUpdateAction(
    category: GameSystemCategory,
    action?: GameSystemAction,
    refusal = '',
    displayName = '',
  ): Promise<void> {
    const { trans } = this.core;
    // Put together from translated pieces, with the name added below. Untranslated, for a category
    // called Attack, the header reads: Create an action inside your category, "Attack".
    const task = `${trans.instant(action ? 'Edit' : 'Create')} ${trans.instant('an action inside your category,')}`;
    const { data } = await this.ask<ActionFields>(CreateActionPopupComponent, {
      header: `${task} "${category.categoryName}"`,
      subheader: refusal,
      placeholder: 'Enter a new action name',
      action,
      displayName,
    });
    if (!data) return;
    // An existing action keeps its constant when it is renamed, so its statistics still find it.
    // For a new one "Fast break 2!" becomes FAST_BREAK_2.
    const actionName = action?.actionName ?? actionConstant(data.actionDisplayName);
    // Only new actions are checked: an edited one would clash with its own constant.
    const newRefusal = !action && this.refusalOf(actionName, category.id);
    // Asks again with the refused text filled in, and goes on until a name is accepted or the
    // popup is closed.
    if (newRefusal) return this.createOrUpdateAction(category, undefined, newRefusal, data.actionDisplayName);
    // Later entries win: what the popup returns replaces the old fields, and the others, such as
    // the id of an existing action, stay.
    const saved = { ...action, actionName, ...data };
    await this.change(this.gameDataService.createOrUpdateGameSystems(String(category.id), saved));
  }

  protected async deleteGameSystem(categoryId: number, id: number): Promise<void> {
    if (!(await this.isConfirmed('Are you sure that you want to delete selected item?'))) return;
    await this.change(this.gameDataService.deleteGameSystems(String(categoryId), id));
  }

  protected async deleteCategory(id: number): Promise<void> {
    if (!(await this.isConfirmed('Are you sure that you want to delete selected item?'))) return;
    await this.change(this.gameDataService.deleteGameSystemCategory(id));
  }

  protected async deleteAllGameSystem(): Promise<void> {
    const question = 'Are you sure that you want to delete all the categories and actions?';
    if (await this.isConfirmed(question)) this.gameDataService.deleteAllGameSystem();
  }

  /** The checkbox shows what the back end holds, so it goes back until the answer is there. */
  protected toggleGameSystemEnable(checkbox: IonCheckbox, isEnabled: boolean): void {
    checkbox.checked = this.gameSystemEnabled$.value;
    this.gameDataService.setGameSystemEnabledFlag(isEnabled);
  }

  /**
   * The last list comes first: textJoin(['a', 'b'], ['c']) gives "c/a/b". Reversing in place
   * touches only the array of arguments, not the lists of the caller.
   */
  protected textJoin(...lists: string[][]): string {
    return lists.reverse().flat().join('/');
  }

  /**
   * One after the other: the flag is asked for only when the categories have been read.
   */
  private async load(): Promise<void> {
    await this.gameDataService.readGameSystems();
    await this.gameDataService.getGameSystemEnabledFlag();
  }

  /**
   * Undefined means that the name can be used. Names have to be unique only within their category.
   */
  private refusalOf(actionName: string, categoryId: number): string | undefined {
    // A name such as "!?" has no character that a constant may contain, so nothing is left of it.
    if (!actionName) return 'Invalid name format, check or change the following one';
    const category = this.categories.find(({ id }) => id === categoryId);
    // Constants are compared, not display names: "Fast break" and "fast break!" both become
    // FAST_BREAK, so the second is refused. An action that was renamed still blocks its first
    // name.
    const isTaken = category?.gameSystems.some((action) => action.actionName === actionName);
    return isTaken ? 'An action with this name already exists!' : undefined;
  }

  /** The lists show what came of it; a failure only goes into the log. */
  private async change(request: Promise<unknown>): Promise<void> {
    try {
      // The await has to stay inside the try, or a rejected request would pass by the catch.
      await request;
    } catch (error) {
      this.logger.error('GameSystemSetupPage.change', error);
    }
  }

  private async isConfirmed(subheader: string): Promise<boolean> {
    const { role } = await this.ask(ConfirmDeletePopupComponent, { header: 'Confirm delete', subheader });
    // Any other role, such as the one for a tap on the backdrop, counts as a no.
    return role === 'confirm';
  }

  /**
   * Turns the callback of showDialog into a promise, so that the handlers can await the answer. If
   * the dialog fails to open, the promise rejects instead of waiting forever.
   */
  private ask<Data>(component: Type<unknown>, componentProps: Record<string, unknown>): Promise<DialogAnswer<Data>> {
    const options = { component, componentProps, cssClass: 'confirm-popover', mode: 'ios' } as const;
    return new Promise((resolve, reject) => {
      showDialog<Data>(this.core.popoverCtrl, options, resolve).catch(reject);
    });
  }
}
