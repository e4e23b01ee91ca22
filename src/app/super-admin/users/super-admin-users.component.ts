import { Component } from '@angular/core';

@Component({ selector: 'app-super-admin-users', template: '' })
export class SuperAdminUsersComponent {}
