import type { EventType } from '../../stats-library';

/** What a "lost ball" covers. */
export const LOST_BALLS: EventType[] = ['ATTACK_FAULT_COMMIT', 'TECHNICAL_MISTAKE_COMMIT', 'PASSIVE', 'LOST_BALL'];
export const SHOTS: EventType[] = ['GOAL', 'POST_OUT', 'SAVE'];
