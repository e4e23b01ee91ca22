/** Whether a name holds what somebody looks for: "gijon" finds "Gijón". */
export function holdsText(name: string, search: string): boolean {
  // A tablet's keyboard adds a blank to a word that it completes.
  return plain(name).includes(plain(search).trim());
}

/** Small letters without accents. An iPad writes ’ where other keyboards have '. */
export function plain(text: string): string {
  return text.normalize('NFD').replace(/\p{M}/gu, '').replaceAll('’', "'").toLowerCase();
}
