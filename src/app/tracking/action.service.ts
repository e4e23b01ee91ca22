/*
 * Keeps four groups of action buttons, each as a BehaviorSubject of a map from action type to
 * state, and switches a group on or off as a whole. The groups start disabled. The public methods
 * all end in one private method that emits a newly built map, so subscribers get a new reference
 * and the getters return the latest map right away.
 */
import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import type { CoreService } from '../core/core.service';

export interface ActionButtonState {
  actionType: string;
  /** The button can't be tapped. */
  disabled: boolean;
}

export type ActionButtons = ReadonlyMap<string, ActionButtonState>;

/**
 * Gives each type the same flag. A Map keeps the order of insertion, so the order of the lists
 * below is also the order of the buttons' entries.
 */
const groupOf = (actionTypes: Iterable<string>, disabled: boolean): ActionButtons =>
  new Map([...actionTypes].map((actionType) => [actionType, { actionType, disabled }]));

/** What a player does against an opponent. */
const duelActions = [
  '1-1_WON',
  'FOUL_RECEIVE',
  'SHOT_BLOCKED',
  '2MIN_PROVOKE',
  '7M_PROVOKE',
  '7M_PROVOKE_SUSPENSION',
] as const;
/**
 * The union of the literals above, which "as const" keeps from widening to string. An entry added
 * to the list joins the type as well.
 */
export type DuelAction = (typeof duelActions)[number];

/** Which action buttons of the tracking screens can be tapped: always a whole group, or none of it. */
@Injectable({ providedIn: 'root' })
export class ActionService {
  // The pages look these four up by name, by the "$".
  readonly _offensePlayerActionButtons$ = new BehaviorSubject(
    groupOf(['ATTACK_FAULT_COMMIT', 'LOST_BALL', 'TECHNICAL_MISTAKE_COMMIT', 'PASSIVE'], true),
  );
  readonly _defensePlayerActionButtons$ = new BehaviorSubject(groupOf(duelActions, true));
  readonly _suspensionActionButtons$ = new BehaviorSubject(
    groupOf(['2_MIN', 'YELLOW_CARD', 'RED_CARD', 'BLUE_CARD'], true),
  );
  readonly _goalActionButtons$ = new BehaviorSubject(groupOf(['GOAL', 'SAVE', 'POST_OUT', 'LOST_BALL_POPUP'], true));

  get offensePlayerActionButtons(): ActionButtons {
    return this._offensePlayerActionButtons$.value;
  }

  get defensePlayerActionButtons(): ActionButtons {
    return this._defensePlayerActionButtons$.value;
  }

  get suspensionActionButtons(): ActionButtons {
    return this._suspensionActionButtons$.value;
  }

  get goalActionButtons(): ActionButtons {
    return this._goalActionButtons$.value;
  }

  initCore(_core: CoreService): void {}

  enableAllButtons(): void {
    this.changeAllButtons(false);
  }

  disableAllButtons(): void {
    this.changeAllButtons(true);
  }

  /**
   * The flag is the new value of disabled, so true locks the group and false opens it. The same
   * holds for the other three.
   */
  changeOffensePlayerActionButtons(disabled: boolean): void {
    this.change(this._offensePlayerActionButtons$, disabled);
  }

  changeDefensePlayerActionButtons(disabled: boolean): void {
    this.change(this._defensePlayerActionButtons$, disabled);
  }

  changeSuspensionActionButtons(disabled: boolean): void {
    this.change(this._suspensionActionButtons$, disabled);
  }

  changeGoalActionButtons(disabled: boolean): void {
    this.change(this._goalActionButtons$, disabled);
  }

  /**
   * Emits four times in a row, so somebody listening to several groups briefly sees the goal
   * buttons changed and the suspensions not yet.
   */
  private changeAllButtons(disabled: boolean): void {
    this.changeGoalActionButtons(disabled);
    this.changeOffensePlayerActionButtons(disabled);
    this.changeDefensePlayerActionButtons(disabled);
    this.changeSuspensionActionButtons(disabled);
  }

  /**
   * Takes the types from the current map, so a switch neither adds nor drops a button.
   */
  private change(group$: BehaviorSubject<ActionButtons>, disabled: boolean): void {
    group$.next(groupOf(group$.value.keys(), disabled));
  }
}
