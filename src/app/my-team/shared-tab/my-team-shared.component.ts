import { Component, Input } from '@angular/core';
import type { MyTeamPlayerDto } from '../../api/model/my-team.model';

@Component({ selector: 'app-shared', template: '' })
export class MyTeamSharedComponent {
  @Input() players: MyTeamPlayerDto[] = [];
}
