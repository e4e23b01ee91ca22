import { Component } from '@angular/core';

@Component({ selector: 'app-super-admin-games', template: '' })
export class SuperAdminGamesComponent {}
