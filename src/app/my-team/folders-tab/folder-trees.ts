import type { MyTeamFolderDto } from '../../api/model/my-team.model';
import { holdsText } from '../../core/holds-text';

/** Copies of the folders whose names hold the text, and of those that lead to them. */
export function filterMatchingFolders(folders: readonly MyTeamFolderDto[], text: string): MyTeamFolderDto[] {
  return folders.flatMap((folder) => {
    const children = filterMatchingFolders(folder.children ?? [], text);
    const matches = holdsText(folder.name, text);
    return matches || children.length ? [{ ...folder, children }] : [];
  });
}

/** Copies of all folders but this one and what lies below it. */
export function copyWithout(folders: readonly MyTeamFolderDto[], id?: number): MyTeamFolderDto[] {
  return folders
    .filter((folder) => folder.id !== id)
    .map((folder) => ({ ...folder, children: copyWithout(folder.children ?? [], id) }));
}

/** The folders from the top level down to this one. */
export function findFolderPath(folders: readonly MyTeamFolderDto[], id: number): MyTeamFolderDto[] {
  for (const folder of folders) {
    if (folder.id === id) return [folder];
    const path = findFolderPath(folder.children ?? [], id);
    if (path.length) return [folder, ...path];
  }
  return [];
}
