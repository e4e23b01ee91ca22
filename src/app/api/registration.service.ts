/*
 * Makes the operations of registrationOperations injectable as one app-wide service; the class
 * itself adds nothing.
 */
import { Injectable } from '@angular/core';
import { apiService } from './api-service';
import { registrationOperations } from './operations';

@Injectable({ providedIn: 'root' })
export class RegistrationService extends apiService(registrationOperations) {}
