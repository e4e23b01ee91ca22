import { Component } from '@angular/core';

@Component({ selector: 'app-super-admin-accounts', template: '' })
export class SuperAdminAccountsComponent {}
