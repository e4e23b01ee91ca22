/*
 * Gives its subclasses the core services, their popover handle and the colour of their team. The
 * colours are read from storage without waiting, so getTeamClass() can run before they are there
 * and then hands undefined to `colorOf`.
 */
import { Directive, inject, Input } from '@angular/core';
import { CoreService } from '../../../core/core.service';
import type { TeamMarker } from '../../../stats-library';
import { EventPopover } from '../../shared/event-popover';
import { colorOf, readTeamColors, type TeamColors } from '../../shared/team-colors';

/** What the popovers about one team's players have in common. */
@Directive()
export abstract class TeamPopoverDirective {
  protected readonly core = inject(CoreService);
  protected readonly eventPopover = inject(EventPopover);

  /** Of the team whose players are shown. */
  @Input({ required: true }) teamMarker!: TeamMarker;

  private colors?: TeamColors;

  /**
   * Inputs aren't set yet at this point, so the loading can't depend on `teamMarker`.
   */
  constructor() {
    void this.loadTeamColors();
  }

  async loadTeamColors(): Promise<void> {
    this.colors = await readTeamColors(this.core.storageService);
  }

  getTeamClass(): string {
    return colorOf(this.teamMarker, this.colors?.home, this.colors?.visitor);
  }
}
