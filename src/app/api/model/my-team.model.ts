import type { Draft } from './draft';

/** A folder of a team account's private library. */
export interface MyTeamFolderDto {
  id: number;
  name: string;
  parentId?: number;
  accountEquipoId?: number;
  children?: MyTeamFolderDto[];
  /** Set on the device: its children are listed. */
  expanded?: boolean;
}

/** A video or document in a folder. */
export interface MyTeamFileDto {
  id: number;
  name: string;
  folderId: number;
  s3Url: string;
  type: 'Video' | 'Document';
  /** The play-by-play record whose clip the video shows. */
  pbpId?: number;
  videoDateTime?: string;
  eventPosition?: string;
}

/** Files that go into a folder together. */
export interface MyTeamFilesDto {
  files: Draft<MyTeamFileDto>[];
}

/** Somebody invited into the library by e-mail, not a player of a team's roster. */
export interface MyTeamPlayerDto {
  id: number;
  firstName: string;
  lastName: string;
  email: string;
  position: string;
  dateOfBirth?: Date | string | null;
  imageUrl?: string | null;
  /** The folder through which the access to the asked folder comes. */
  linkedViaFolder?: string;
}
