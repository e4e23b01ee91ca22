import { Component } from '@angular/core';

/** The title of the page; it is a name, and the same in every language. */
@Component({ selector: 'app-my-team-header', template: '<h1>My Team</h1>' })
export class MyTeamHeaderComponent {}
