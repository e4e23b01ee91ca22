/*
 * Describes the fields of the form that corrects a play-by-play record: label, placeholder and
 * where the choices come from. A field either names the side whose players it offers or lists its
 * options. The event decides which fields exist and which goal cells can be chosen.
 */
import {
  type DefenseSystem,
  type EventType,
  executionPositionsAsStringList,
  missCells,
  netCells,
  offenseSystems,
  type Phase,
} from '../../../stats-library';

/** What the form can be told to leave alone. */
export type EditableField =
  | 'defensePlayer'
  | 'defense'
  | 'offensePlayer'
  | 'offense'
  | 'assistantPlayer'
  | 'defenseSystem'
  | 'phase'
  | 'executionPosition'
  | 'shotLocation'
  | 'offenseSystem'
  | 'important';

/** A field that is filled by choosing: players of one side, or one of a few values. */
export interface EditField {
  /**
   * The important mark can be locked as well, but it isn't filled by choosing from a list.
   */
  field: Exclude<EditableField, 'important'>;
  label: string;
  placeholder: string;
  players?: 'offense' | 'defense';
  /**
   * Marks the fields that hold a whole line-up rather than a single player.
   */
  isLineUp?: boolean;
  /** Other events have no such field. */
  isOfShot?: boolean;
  options?: string[];
}

/**
 * The order is the one offered to the user and differs from defenseSystems, with 3:2:1 before 5:1.
 * The type rejects unknown systems but doesn't notice a missing one.
 */
const DEFENSES: DefenseSystem[] = ['6:0', '3:2:1', '5:1', '4:2', 'OTHER'];
const PHASES: Phase[] = ['OFFENSE_POSITIONAL', 'COUNTER_GOAL', 'FAST_BREAK'];
const shotEntriesEventTypes: readonly EventType[] = ['GOAL', 'SAVE', 'POST_OUT'];

const offense = { placeholder: 'Select player', players: 'offense' } as const;
const defense = { placeholder: 'Select player', players: 'defense' } as const;
const ofShot = { isOfShot: true } as const;

/** In the order of the form. */
export function editFieldsOf(event: EventType): readonly EditField[] {
  // A shot that missed offers 0, 10 and 11, other events 1 to 9. For events that aren't shots the
  // choice has no effect, because the field is filtered out below.
  const cells = event === 'POST_OUT' ? missCells : netCells;
  // Copied because the shared list is readonly and options is a mutable array.
  const positions = [...executionPositionsAsStringList];
  const fields: EditField[] = [
    { field: 'defensePlayer', label: 'Defense player', ...defense },
    { field: 'defense', label: 'Defense', ...defense, isLineUp: true },
    { field: 'offensePlayer', label: 'Offense Player', ...offense },
    { field: 'offense', label: 'Offense', ...offense, isLineUp: true },
    { field: 'assistantPlayer', label: 'Assistant player', ...offense, ...ofShot },
    { field: 'defenseSystem', label: 'Defense system', placeholder: 'Select defense system', options: DEFENSES },
    { field: 'phase', label: 'Phase', placeholder: 'Select phase', options: PHASES },
    {
      field: 'executionPosition',
      label: 'Shooter Position',
      placeholder: 'Select shooter position',
      options: positions,
      ...ofShot,
    },
    { field: 'shotLocation', label: 'Shot location', placeholder: 'Shot location', options: [...cells], ...ofShot },
    { field: 'offenseSystem', label: 'Offense system', placeholder: 'Offense system', options: [...offenseSystems] },
  ];
  // A GOAL gets all ten fields; a FOUL_RECEIVE gets seven, without assistant, shooter position and
  // shot location.
  return shotEntriesEventTypes.includes(event) ? fields : fields.filter(({ isOfShot }) => !isOfShot);
}
