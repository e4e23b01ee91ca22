/*
 * Builds an app-wide service whose request methods come from `adminOperations`.
 */
import { Injectable } from '@angular/core';
import { apiService } from './api-service';
import { adminOperations } from './operations';

@Injectable({ providedIn: 'root' })
export class AdminService extends apiService(adminOperations) {}
