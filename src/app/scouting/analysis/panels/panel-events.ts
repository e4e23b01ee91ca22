/*
 * Defines the buttons of a game's panel: the text to show, the key of the count and the search
 * that opens the clips. The lists are worded for a player; teamButtons derives those of a team by
 * changing words in the name and in the label of the search. The texts double as translation keys,
 * so a new wording needs its entry in the language files, for the team's form as well.
 */
import type { EventPropMapEntry } from '../../../core/clip-search.model';
import { offenseSystemGroups } from '../../event-map';
import { LOST_BALLS, SHOTS } from '../event-groups';
import type { EventButtonItem } from './event-play-button.component';

/** A button and the clips that it opens. */
export interface EventButton extends EventButtonItem {
  /**
   * Its label may differ from the name on the button, as with 'Lost Balls' and 'Lost Balls
   * Commit'. Both need a translation.
   */
  search: EventPropMapEntry;
}

/**
 * These props have no entry in bodyCounts. shortName is an additional, shorter text and is not
 * reworded for teams.
 */
export const headingButtons: readonly (EventButton & { shortName?: string })[] = [
  {
    prop: 'allPlayerEvents',
    name: 'All the Events',
    search: { label: 'All Player Events', scoutingFilters: { disableTeamFilter: true } },
  },
  {
    prop: 'allOffenseEvents',
    name: 'All the Events in Offense',
    shortName: 'Offense Events',
    search: { label: 'All Offense Events' },
  },
  {
    prop: 'allDefenseEvents',
    name: 'All the Events in Defense',
    shortName: 'Defense Events',
    search: { label: 'All Defense Events', invert: true },
  },
];

/**
 * Each prop must equal a key of bodyCounts, odd spellings such as 'assits' included. The compiler
 * doesn't compare them: after renaming just one side the button would show '-' in place of its
 * count.
 */
export const bodyButtons: readonly EventButton[] = [
  { prop: 'allPlayerPosition', name: 'All Player Possesions', search: { label: 'All Player Possesions' } },
  { prop: 'assits', name: 'Assists', search: { label: 'Assists', ev: 'GOAL', targetAssist: true } },
  {
    prop: 'actionsPositionOffense',
    name: 'Actions in Offense Positional',
    search: { label: 'Actions Offense Positional', scoutingFilters: { phase: ['OFFENSE_POSITIONAL'] } },
  },
  {
    prop: 'actionsSuperiority',
    name: 'Actions in Superiority',
    search: {
      label: 'Actions Superiority',
      scoutingFilters: { offenseSystem: [...offenseSystemGroups.superiority] },
    },
  },
  { prop: 'goals', name: 'Goals', search: { label: 'Goals', ev: 'GOAL', invert: false } },
  { prop: 'lostBalls', name: 'Lost Balls', search: { label: 'Lost Balls Commit', ev: LOST_BALLS, invert: false } },
  {
    prop: 'actionCounterGoal',
    name: 'Action in Countergoal',
    search: { label: 'Actions Counter Goal', scoutingFilters: { phase: ['COUNTER_GOAL'] } },
  },
  {
    prop: 'actionEquality',
    name: 'Action in Equality',
    search: { label: 'Actions Equality', scoutingFilters: { offenseSystem: [...offenseSystemGroups.equality] } },
  },
  {
    prop: 'actionsFastbreak',
    name: 'Actions in Fastbreak',
    search: { label: 'Actions Fastbreak', scoutingFilters: { phase: ['FAST_BREAK'] } },
  },
  {
    prop: 'shots7Meters',
    name: '7m Shoots',
    search: { label: 'Shots 7Meters', ev: SHOTS, scoutingFilters: { executionPosition: ['7_METERS'] } },
  },
  { prop: 'failedShoots', name: 'Failed Shoots', search: { label: 'Failed Shots', ev: 'SAVE' } },
  { prop: 'postOuts', name: 'Post outs', search: { label: 'Post Outs', ev: 'POST_OUT' } },
];

/** A player acts, a team has events. */
const ofTeam = (text: string): string => text.replace('Action', 'Event').replace('Player', 'Team');

/**
 * 'Actions in Superiority' becomes 'Events in Superiority', and the label 'All Player Events'
 * becomes 'All Team Events'. Buttons and searches are copied because the player's lists stay in
 * use; the filters inside a search remain shared by both, so they must not be changed in place.
 */
export const teamButtons = <Button extends EventButton>(buttons: readonly Button[]): Button[] =>
  buttons.map((button) => ({
    ...button,
    name: ofTeam(button.name),
    search: { ...button.search, label: ofTeam(button.search.label) },
  }));
