import { Component } from '@angular/core';

@Component({ selector: 'app-super-admin-trackers', template: '' })
export class SuperAdminTrackersComponent {}
