import type { Player, Team } from '../../accounts/team.model';
import type { CoreService } from '../../core/core.service';
import { showIconToast } from '../../core/feedback/toasts';
import { Logger } from '../../core/logger';

/** Moves a player to another team and tells how it went. The open team shows it once all teams are read anew. */
export async function transferPlayer(core: CoreService, player: Player, to: Team): Promise<void> {
  const { teamService, toastCtrl } = core;
  try {
    await teamService.changePlayerTeam(String(player.id), String(to._id));
  } catch (error) {
    core.appRef.injector.get(Logger).error('Error transfer player', error);
    void showIconToast(toastCtrl, 'danger', 'Error transfering player, please try again later', 5_000);
    void teamService.refresh(); // another device may have deleted the player or the team
    return;
  }
  void showIconToast(toastCtrl, 'success', 'Successfully transfered player!', 5_000);
  teamService.initializeModelFromRemote().catch(() => undefined); // the service has told the user
}
