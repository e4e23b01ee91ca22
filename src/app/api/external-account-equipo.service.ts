/*
 * App-wide service whose request methods are generated from the `externalAccountEquipoOperations`
 * table.
 */
import { Injectable } from '@angular/core';
import { apiService } from './api-service';
import { externalAccountEquipoOperations } from './operations';

@Injectable({ providedIn: 'root' })
export class ExternalAccountEquipoService extends apiService(externalAccountEquipoOperations) {}
