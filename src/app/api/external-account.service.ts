/*
 * App-wide service that gets a request method for each entry of `externalAccountOperations`.
 */
import { Injectable } from '@angular/core';
import { apiService } from './api-service';
import { externalAccountOperations } from './operations';

@Injectable({ providedIn: 'root' })
export class ExternalAccountService extends apiService(externalAccountOperations) {}
