import { Injectable } from '@angular/core';

/** Stands in until this service is built. */
@Injectable({ providedIn: 'root' })
export class GameSystemService {}
