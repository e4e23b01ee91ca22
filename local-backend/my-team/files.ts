import type { MyTeamFileDto } from '../../src/app/api/model/my-team.model';
import { type Database, type Value, withoutNulls } from '../database';
import type { ObjectStorage } from '../object-storage';
import { Refusal } from '../refusal';
import { holds, teamAccountRights } from '../rights';
import type { SignedInUser } from '../tokens';

/** Stands for the address of a document whose content is still to come. */
const NO_ADDRESS_YET = 'EMPTY URL';

export type SentFile = Pick<MyTeamFileDto, 'name' | 'type'> & Partial<Record<keyof MyTeamFileDto, unknown>>;

type FileRow = Omit<MyTeamFileDto, 's3Url'> & { fileName: string | null; videoUrl: string | null };

/** The files in the folders of My Team. Several may show the same stored content. */
export class MyTeamFiles {
  constructor(
    private readonly db: Database,
    private readonly storage: ObjectStorage,
  ) {}

  /** What a folder holds, but for documents still on their way. */
  read(folderId: number): MyTeamFileDto[] {
    return this.select(
      'folderId = ? AND (fileName IS NULL OR fileName IN (SELECT name FROM storedFile WHERE etag IS NOT NULL))',
      folderId,
    );
  }

  add(user: SignedInUser, folderId: number, file: SentFile): MyTeamFileDto {
    const id = this.db.insert('myTeamFile', { ...file, folderId, fileName: this.contentOf(user, file) });
    return this.select('myTeamFile.id = ?', id)[0];
  }

  /** Deletes these files, or all, for good, with the content that nothing else shows. Returns how many there were. */
  delete(folderIds: number[], ids?: number[]): number {
    const deleted = this.db.all<{ fileName: string | null }>(
      `DELETE FROM myTeamFile WHERE folderId IN (SELECT value FROM json_each(?))
       ${ids ? 'AND id IN (SELECT value FROM json_each(?))' : ''} RETURNING fileName`,
      ...[folderIds, ids].filter((list) => list !== undefined),
    );
    const names = deleted.map(({ fileName }) => fileName).filter((name) => name !== null);
    this.storage.remove(names.filter((name) => !this.isUsed(name)));
    return deleted.length;
  }

  /** A file without content of its own shows the clip of its event, as soon as there is one. */
  private select(where: string, ...values: Value[]): MyTeamFileDto[] {
    return this.db
      .all<FileRow>(
        `SELECT myTeamFile.*, videoUrl FROM myTeamFile LEFT JOIN playByPlay ON playByPlay.id = pbpId
         WHERE ${where} ORDER BY myTeamFile.id`,
        ...values,
      )
      .map(({ fileName, videoUrl, ...file }) =>
        withoutNulls({ ...file, s3Url: (fileName ? this.storage.addressOf(fileName) : videoUrl)! }),
      );
  }

  /** The name under which the content is stored, now or soon. */
  private contentOf(user: SignedInUser, { s3Url, pbpId }: SentFile): string | null {
    if (s3Url === NO_ADDRESS_YET) return this.storage.open(1, true);
    if (s3Url) {
      const file = this.storage.find(String(s3Url).split('/').at(-1)!);
      if (!file || this.storage.addressOf(file.name) !== s3Url) throw new Refusal(400, 'This file is not stored here.');
      return file.name;
    }
    const game = this.db.get<{ accountEquipoId: number }>(
      'SELECT accountEquipoId FROM game JOIN playByPlay ON gameId = game.id WHERE playByPlay.id = ?',
      pbpId as number,
    );
    if (!game || !holds(this.db, user, game.accountEquipoId, teamAccountRights.readClips)) {
      throw new Refusal(404, 'This event does not exist.');
    }
    return null;
  }

  private isUsed(name: string): boolean {
    const address = this.storage.addressOf(name);
    return !!this.db.get(
      `SELECT 1 FROM myTeamFile WHERE fileName = ? UNION ALL SELECT 1 FROM playByPlay WHERE videoUrl = ?
       UNION ALL SELECT 1 FROM game WHERE ? IN (videoUrl, hostedVideoUrl) UNION ALL SELECT 1 FROM clip WHERE video = ?`,
      name,
      address,
      address,
      name,
    );
  }
}
