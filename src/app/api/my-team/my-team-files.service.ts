/*
 * Makes the operations on library files callable as methods of one app-wide service.
 */
import { Injectable } from '@angular/core';
import { apiService } from '../api-service';
import { myTeamClient } from './my-team-client';
import { myTeamFileOperations } from './operations';

@Injectable({ providedIn: 'root' })
export class MyTeamFilesService extends apiService(myTeamFileOperations, myTeamClient) {}
