/** What a chart draws in one colour: a value for each label. */
export interface ChartSeries {
  label: string;
  data: readonly number[];
  color: string;
}

/** A list of lines stands for a long text. */
export type ChartLabel = string | readonly string[];

export type ChartKind = 'bar' | 'line' | 'radar';
