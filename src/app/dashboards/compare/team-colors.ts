/** Of the first and the second team, in charts, bars and headings. */
export const TEAM_COLORS = ['#2aacd3', '#001e3e'] as const;
