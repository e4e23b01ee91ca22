import { DestroyRef, inject, Injectable } from '@angular/core';
import type { DateTime } from 'luxon';
import type { Season } from '../../api/model/account.model';
import type { Team } from '../../accounts/team.model';
import { CoreService } from '../../core/core.service';

/** Which past games are listed. It lives as long as its page. */
@Injectable()
export class GameFilters {
  private readonly core = inject(CoreService);
  private readonly destroyRef = inject(DestroyRef);

  /** 0 for the games of all folders. */
  selectedFolder = 0;
  selectedSeason: Season | null = null;
  selectedTeam: Team | null = null;
  dateTime?: DateTime;

  get day(): string | undefined {
    return this.dateTime?.toFormat('yyyy-MM-dd');
  }

  load(): void {
    this.refresh();
    if (!this.selectedTeam && !this.dateTime) this.readFolders();
  }

  /** Reads the games that every filter leaves. */
  refresh(): void {
    this.readGames(this.selectedTeam ? String(this.selectedTeam._id) : undefined, this.day);
  }

  /** Reads the games of the folder, of every team and day. */
  readFolder(): void {
    this.readGames();
  }

  readFolders(): void {
    if (this.selectedSeason) void this.core.gameDataService.readGameFolders(this.selectedSeason.id);
  }

  /** Another season has other folders, and its games were played on other days. */
  changeSeason(): void {
    this.selectedTeam = null;
    this.dateTime = undefined;
    this.readFolder();
    this.readFolders();
  }

  private readGames(teamId?: string, day?: string): void {
    const { selectedFolder, selectedSeason } = this;
    // The next page may list other games by the same stream.
    if (!selectedSeason || this.destroyRef.destroyed) return;
    const folderId = selectedFolder ? String(selectedFolder) : null;
    void this.core.gameDataService.readGamesForFilter(folderId, selectedSeason.id, teamId, day);
  }
}
