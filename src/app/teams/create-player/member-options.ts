/*
 * Holds the choices for position and status in the member form, one pair of lists for players and
 * one for the coaching staff. The codes are what is stored, the labels what is read.
 */
import type { Player } from '../../accounts/team.model';

/**
 * Typing the code by the field of Player makes a code unknown there a compile error.
 */
interface Option<Code> {
  label: string;
  code: Code;
}

// The labels are shown as written, in every language.

export const startingPositions: Option<Player['position']>[] = [
  { label: 'LP (lineplayer)', code: 'lp' },
  { label: 'LW (leftwing)', code: 'lw' },
  { label: 'LB (leftback)', code: 'lb' },
  { label: 'CB (centerback)', code: 'cb' },
  { label: 'RB (rightback)', code: 'rb' },
  { label: 'RW (rightwing)', code: 'rw' },
  { label: 'GK (goalkeeper)', code: 'gk' },
];

/**
 * Staff roles are stored in the same field as playing positions.
 */
export const coachingStaffTypes: Option<Player['position']>[] = [
  { label: 'Head Coach', code: 'head_coach' },
  { label: '2nd Coach', code: 'second_coach' },
  { label: 'Coaching staff 1', code: 'coaching_staff_1' },
  { label: 'Coaching staff 2', code: 'coaching_staff_2' },
  { label: 'Coaching staff 3', code: 'coaching_staff_3' },
];

export const startingStatus: Option<Player['status']>[] = [
  { label: 'Playing', code: 'playing' },
  { label: 'Bench', code: 'bench' },
  { label: 'Out', code: 'out' },
];

export const coachingStaffStatuses: Option<Player['status']>[] = [
  { label: 'Active', code: 'active' },
  { label: 'Inactive', code: 'inactive' },
];
