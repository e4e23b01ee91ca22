/** A record that the back end hasn't numbered yet. */
export type Draft<Entry extends { id: number }> = Omit<Entry, 'id'> & { id?: number | null };
