/*
 * App-wide service that gets a request method for each entry of `externalScoutingOperations`.
 */
import { Injectable } from '@angular/core';
import { apiService } from './api-service';
import { externalScoutingOperations } from './operations';

@Injectable({ providedIn: 'root' })
export class ExternalScoutingService extends apiService(externalScoutingOperations) {}
