/*
 * App-wide service that gets a request method for each entry of `externalGameOperations`.
 */
import { Injectable } from '@angular/core';
import { apiService } from './api-service';
import { externalGameOperations } from './operations';

@Injectable({ providedIn: 'root' })
export class ExternalGameService extends apiService(externalGameOperations) {}
