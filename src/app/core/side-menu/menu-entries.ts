import { addIcons } from 'ionicons';
import {
  createOutline,
  fingerPrintOutline,
  gameControllerOutline,
  personCircleOutline,
  statsChartOutline,
  storefrontOutline,
  videocamOutline,
} from 'ionicons/icons';
import type { Grant } from '../../api/model/account.model';

addIcons({
  createOutline,
  fingerPrintOutline,
  gameControllerOutline,
  personCircleOutline,
  statsChartOutline,
  storefrontOutline,
  videocamOutline,
});

export interface MenuEntry {
  text: string;
  /** Picture of the icon registry, or else `ionIcon` of the UI kit. */
  icon?: string;
  ionIcon?: string;
  /** Address of the page. An entry without one is a group, or the user's profile. */
  path?: string;
  entries?: MenuEntry[];
  /** Shown in English in every language, as the headings of groups are. */
  isEnglish?: boolean;
}

interface MenuRule extends MenuEntry {
  /** Shown to who holds one of these grants. Without them everybody sees the entry. */
  grants?: Grant[];
  unless?: Grant;
  superAdmin?: boolean;
  entries?: MenuRule[];
}

export const MY_ORGANIZATIONS: MenuEntry = {
  text: 'My Organizations',
  icon: 'my_organizations',
  path: '/organization',
};
export const SUPER_ADMIN: MenuEntry = {
  text: 'Super Admin Menu',
  icon: 'super_admin',
  path: '/super-admin',
  isEnglish: true,
};
const PROFILE: MenuEntry = { text: 'Profile', ionIcon: 'person-circle-outline' };

/** The menu of a team account; ID stands for its id. */
const MENU: MenuRule[] = [
  {
    text: 'New Game',
    ionIcon: 'create-outline',
    path: '/account/ID/game/start',
    grants: ['create_game'],
    unless: 'track_game',
  },
  {
    text: 'Create Game',
    ionIcon: 'game-controller-outline',
    grants: ['track_game'],
    entries: [
      { text: 'Track Games', icon: 'track_game', path: '/account/ID/game/track' },
      { text: 'Schedule Game', icon: 'schedule_game', path: '/account/ID/game/schedule', grants: ['create_game'] },
      { text: 'New Game', ionIcon: 'create-outline', path: '/account/ID/game/start', grants: ['create_game'] },
    ],
  },
  {
    text: 'Scouting & Analysis',
    ionIcon: 'stats-chart-outline',
    grants: ['view_game', 'dashboard', 'scouting'],
    entries: [
      { text: 'Past Games', icon: 'past_games', path: '/account/ID/game/search', grants: ['view_game'] },
      { text: 'My Dashboards', icon: 'dashboard', path: '/account/ID/my-dashboards', grants: ['dashboard'] },
      { text: 'Scouting', ionIcon: 'videocam-outline', path: '/account/ID/scouting', grants: ['scouting'] },
    ],
  },
  {
    text: 'Coaching Zone',
    ionIcon: 'finger-print-outline',
    grants: ['manage_teams'],
    entries: [
      { text: 'Game System', icon: 'game_system', path: '/account/ID/game-system' },
      { text: 'Manage Teams', icon: 'manage_teams', path: '/account/ID/team' },
    ],
  },
  { text: 'My Team', icon: 'players', path: '/my-team' },
  {
    text: 'General',
    ionIcon: 'storefront-outline',
    entries: [MY_ORGANIZATIONS, PROFILE, { ...SUPER_ADMIN, superAdmin: true }],
  },
];

/** What the holder of these grants sees of a team account's menu. */
export function menuEntries(accountId: number, grants: readonly string[], isSuperAdmin: boolean): MenuEntry[] {
  const isShown = (rule: MenuRule): boolean =>
    (!rule.grants || rule.grants.some((grant) => grants.includes(grant))) &&
    !(rule.unless && grants.includes(rule.unless)) &&
    (!rule.superAdmin || isSuperAdmin);

  const build = (rules: MenuRule[]): MenuEntry[] =>
    rules.filter(isShown).map(({ text, icon, ionIcon, path, entries, isEnglish }) => ({
      text,
      icon,
      ionIcon,
      isEnglish,
      path: path?.replace('ID', String(accountId)),
      entries: entries && build(entries),
    }));

  return build(MENU);
}
