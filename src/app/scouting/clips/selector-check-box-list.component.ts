/*
 * Offers the filter records as columns of check boxes and writes each change back into the same
 * records. The boxes are lists of a flag and its label, built once for each instance from shared
 * definitions, and the flag tells the methods what to change. Systems, phases and game events go
 * through helpers that also know a flag for the whole group, while time events are flipped here.
 * Only a change of systems or phases is emitted; for the others the holder has to look into its
 * record.
 */
import { Component, EventEmitter, Input, Output } from '@angular/core';
import { IonCheckbox, IonToggle } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import {
  defenseSystemBoxes,
  type DefenseEventsSelection,
  everyDefenseEvent,
  everyOffenseEvent,
  everySystemAndPhase,
  noTimeEvent,
  type OffenseEventsSelection,
  phaseBoxes,
  type SystemPhaseFlag,
  type SystemPhaseSelection,
  systemGroups,
  timeEventBoxes,
  type TimeEventsSelection,
  toggleEvent,
  toggleSystemOrPhase,
} from '../clip-filter';
import { scoutingEventDefenseProps, scoutingEventOffenseProps, scoutingEventPropMap } from '../event-map';

/**
 * A box for a whole group and the boxes under it. Both kinds carry flags of the same record, so
 * one method can serve them all.
 */
interface BoxColumn {
  all: { flag: SystemPhaseFlag; label: string };
  boxes: readonly { flag: SystemPhaseFlag; label: string }[];
}

/** The first five stand below the attack, those of extra time below the defence. */
const TIME_EVENTS_OF_ATTACK = 5;

/**
 * Generic over the keys, so that each flag keeps its own literal type instead of widening to every
 * key of the map.
 */
const eventBoxes = <Prop extends keyof typeof scoutingEventPropMap>(props: readonly Prop[]) =>
  props.map((flag) => ({ flag, label: scoutingEventPropMap[flag].label }));

/** The check boxes that narrow a list of clips. They change the records of whoever opens them. */
@Component({
  selector: 'app-selector-check-box-list',
  imports: [IonCheckbox, IonToggle, TranslatePipe],
  templateUrl: './selector-check-box-list.component.html',
  styleUrl: './selector-check-box-list.component.scss',
})
export class SelectorCheckBoxListComponent {
  @Input() selection: SystemPhaseSelection = everySystemAndPhase();
  @Input() showOffenseDefenseFilter = false;
  @Input() selectionOffenseEvents: OffenseEventsSelection = everyOffenseEvent();
  @Input() selectionDefenseEvents: DefenseEventsSelection = everyDefenseEvent();
  @Input() selectionTimeEventsData: TimeEventsSelection = noTimeEvent();
  @Output() readonly selectionChange = new EventEmitter<SystemPhaseSelection>();

  protected readonly columns: readonly BoxColumn[] = [
    ...systemGroups.map(({ flag, label, boxes }) => ({ all: { flag, label }, boxes })),
    { all: { flag: 'allPhases', label: 'All phases' }, boxes: phaseBoxes },
    { all: { flag: 'allDeffenseSystems', label: 'Deffense System' }, boxes: defenseSystemBoxes },
  ];
  protected readonly offenseEvents = eventBoxes(scoutingEventOffenseProps);
  protected readonly defenseEvents = eventBoxes(scoutingEventDefenseProps);
  /**
   * Indexes 0 to 4 go here and the rest, from 5 on, to the next list, so no box is lost or shown
   * twice. The split goes by position: reordering `timeEventBoxes` moves boxes between the two.
   */
  protected readonly timeEventsOfAttack = timeEventBoxes.slice(0, TIME_EVENTS_OF_ATTACK);
  protected readonly timeEventsOfDefense = timeEventBoxes.slice(TIME_EVENTS_OF_ATTACK);
  protected showTimeEvents = false;

  /**
   * The record is changed before it is emitted, so listeners see the new state. It is the same
   * object each time, and comparing references will not reveal a change.
   */
  protected fireChanges(flag: SystemPhaseFlag): void {
    toggleSystemOrPhase(this.selection, flag);
    this.selectionChange.emit(this.selection);
  }

  /**
   * The helper serves both kinds of events, so it is told which key stands for all of them in this
   * record.
   */
  protected fireOffenseChanges(flag: keyof OffenseEventsSelection): void {
    toggleEvent(this.selectionOffenseEvents, 'allOffenseEvents', flag);
  }

  protected fireDefenseChanges(flag: keyof DefenseEventsSelection): void {
    toggleEvent(this.selectionDefenseEvents, 'allDefenseEvents', flag);
  }

  protected fireTimeEventsChanges(flag: keyof TimeEventsSelection): void {
    this.selectionTimeEventsData[flag] = !this.selectionTimeEventsData[flag];
  }
}
