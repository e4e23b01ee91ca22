/*
 * Turns the table of folder operations, access grants included, into methods of an app-wide
 * service.
 */
import { Injectable } from '@angular/core';
import { apiService } from '../api-service';
import { myTeamClient } from './my-team-client';
import { myTeamFolderOperations } from './operations';

@Injectable({ providedIn: 'root' })
export class MyTeamFoldersService extends apiService(myTeamFolderOperations, myTeamClient) {}
