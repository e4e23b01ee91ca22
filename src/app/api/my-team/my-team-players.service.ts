/*
 * Turns the table of operations on invited people into methods of one app-wide service.
 */
import { Injectable } from '@angular/core';
import { apiService } from '../api-service';
import { myTeamClient } from './my-team-client';
import { myTeamPlayerOperations } from './operations';

@Injectable({ providedIn: 'root' })
export class MyTeamPlayersService extends apiService(myTeamPlayerOperations, myTeamClient) {}
