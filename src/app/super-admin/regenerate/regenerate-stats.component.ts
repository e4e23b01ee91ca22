import { Component } from '@angular/core';

@Component({ selector: 'app-regenerate-stats', template: '' })
export class RegenerateStatsComponent {}
