/*
 * App-wide service that gets a request method for each entry of `externalXpsOperations`.
 */
import { Injectable } from '@angular/core';
import { apiService } from './api-service';
import { externalXpsOperations } from './operations';

@Injectable({ providedIn: 'root' })
export class ExternalXpsService extends apiService(externalXpsOperations) {}
