import type { CoreService } from '../../core/core.service';

/** A page of the scouting area, in the selected team account. */
export function scoutingAddress({ accountEquipoService }: CoreService, ...path: (string | number)[]): string {
  return ['/account', accountEquipoService.selectedAccountEquipo$.value?.id, 'scouting', ...path].join('/');
}
