/*
 * Pairs the SVG markup bundled with the app with the names by which templates ask for it, and
 * hands the whole list to SvgIconRegistry on demand. Nothing is registered by merely injecting the
 * service: registerExternalIcons has to run first. From then on a name such as 'all_games', given
 * as the key of an app-svg-icon, leads through the registry to the markup in allGames.
 */
import { inject, Injectable } from '@angular/core';
import { allGames } from '../../../assets/svg/all-games';
import { closeMenu } from '../../../assets/svg/close-menu';
import { contact } from '../../../assets/svg/contact';
import { dashboard } from '../../../assets/svg/dashboard';
import { date } from '../../../assets/svg/date';
import { editTeam } from '../../../assets/svg/edit-team';
import { faqs } from '../../../assets/svg/faqs';
import { gameSystem } from '../../../assets/svg/game-system';
import { link } from '../../../assets/svg/link';
import { logout } from '../../../assets/svg/logout';
import { managePlayers } from '../../../assets/svg/manage-players';
import { manageTeams } from '../../../assets/svg/manage-teams';
import { myOrganizations } from '../../../assets/svg/my-orgfanizations';
import { nameIcon } from '../../../assets/svg/name-icon';
import { newGame } from '../../../assets/svg/new-game';
import { newTeam } from '../../../assets/svg/new-team';
import { openMenu } from '../../../assets/svg/open-menu';
import { pastGames } from '../../../assets/svg/past-games';
import { pazzle } from '../../../assets/svg/pazzle';
import { players } from '../../../assets/svg/players';
import { scheduleGame } from '../../../assets/svg/schedule-game';
import { superAdmin } from '../../../assets/svg/super-admin';
import { trackGame } from '../../../assets/svg/track-game';
import { type SvgIcon, SvgIconRegistry } from './svg-icon-registry';

/** Gives the menu's pictures to the icon registry under the names that templates use. */
@Injectable({ providedIn: 'root' })
export class IconService {
  private readonly registry = inject(SvgIconRegistry);

  /**
   * Each name is a contract with the templates: after a rename here, an icon that still uses the
   * old key draws nothing and raises no error. The registry passes the data by Angular's
   * sanitizer, so only markup that ships with the app belongs in this list.
   */
  private readonly externalIcons: readonly SvgIcon[] = [
    { name: 'all_games', data: allGames },
    { name: 'close_menu', data: closeMenu },
    { name: 'contact', data: contact },
    { name: 'dashboard', data: dashboard },
    { name: 'date', data: date },
    { name: 'edit_team', data: editTeam },
    { name: 'faqs', data: faqs },
    { name: 'game_system', data: gameSystem },
    { name: 'link', data: link },
    { name: 'logout', data: logout },
    { name: 'manage_players', data: managePlayers },
    { name: 'manage_teams', data: manageTeams },
    { name: 'my_organizations', data: myOrganizations },
    { name: 'name_icon', data: nameIcon },
    { name: 'new_game', data: newGame },
    { name: 'new_team', data: newTeam },
    { name: 'open_menu', data: openMenu },
    { name: 'past_games', data: pastGames },
    { name: 'pazzle', data: pazzle },
    { name: 'players', data: players },
    { name: 'schedule_game', data: scheduleGame },
    { name: 'super_admin', data: superAdmin },
    { name: 'track_game', data: trackGame },
  ];

  /**
   * Call this before the first icon is drawn, since an icon that found no picture does not look
   * again when one is registered later. A second call changes nothing, because the registry skips
   * names it already holds.
   */
  registerExternalIcons(): void {
    this.registry.register(this.externalIcons);
  }
}
