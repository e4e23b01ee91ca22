import { Injectable } from '@angular/core';

/* Stand-ins for the My Team REST client, until the library is built. */

@Injectable({ providedIn: 'root' })
export class MyTeamFilesService {
}

@Injectable({ providedIn: 'root' })
export class MyTeamFoldersService {
}

@Injectable({ providedIn: 'root' })
export class MyTeamPlayersService {
}
