import type { CounterModel } from '../stats-library/counter.model';

type Counters = readonly CounterModel[];

export function countOf(counters: Counters, type: string): number {
  return counters.find(({ counterType }) => counterType === type)?.counter ?? 0;
}

/**
 * What a team's shots were for the goalkeepers of the other one: goals against saves, and goals against all shots that
 * didn't go in. Nothing before the first shot.
 */
export function shotsReceived(counters: Counters | null): [saves: number[], noGoals: number[]] | undefined {
  if (!counters || counters.length < 2) return undefined;
  const [goals, saves, misses] = ['GOAL', 'SAVE', 'POST_OUT'].map((type) => countOf(counters, type));
  return [
    [goals, saves],
    [goals, misses + saves],
  ];
}

export interface GoalkeeperRing {
  title: string;
  values: readonly number[];
  labels: readonly [string, string];
  caption: string;
}

/** The two doughnuts of a team's goalkeepers. */
export function goalkeeperRings(saves: readonly number[], noGoals: readonly number[]): GoalkeeperRing[] {
  return [
    {
      title: 'SAVES / GOALS %',
      values: saves,
      labels: ['GOALS', 'SAVES'],
      caption: 'Saves of the Goalkeepers / Goals received',
    },
    {
      title: 'GOALS / NO GOALS %',
      values: noGoals,
      labels: ['GOALS', 'FAILED SHOTS'],
      caption: 'Saves and Post Outs / Goals received',
    },
  ];
}
