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
