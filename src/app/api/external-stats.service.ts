/*
 * App-wide service that gets a request method for each entry of `externalStatsOperations`.
 */
import { Injectable } from '@angular/core';
import { apiService } from './api-service';
import { externalStatsOperations } from './operations';

@Injectable({ providedIn: 'root' })
export class ExternalStatsService extends apiService(externalStatsOperations) {}
