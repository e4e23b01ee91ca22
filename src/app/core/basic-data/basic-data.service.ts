/*
 * Keeps constant pairs of name and code and offers them through one shared service. The lists are
 * readonly to the type checker alone, and all users get the same arrays.
 */
import { Injectable } from '@angular/core';
import type { CoreService } from '../core.service';
import { COUNTRIES } from './countries';

/**
 * Changing a code orphans the values already stored under it, while a name can change freely.
 */
export interface BasicOption {
  name: string;
  code: string;
}

export const DIVISIONS: readonly BasicOption[] = [
  { name: 'Division 1', code: 'div1' },
  { name: 'Division 2', code: 'div2' },
  { name: 'Division 3', code: 'div3' },
  { name: 'Division 4', code: 'div4' },
  { name: 'Other', code: 'other' },
];

export const GENDERS: readonly BasicOption[] = [
  { name: 'Male', code: 'male' },
  { name: 'Female', code: 'female' },
];

/** The fixed option lists of the forms: names are shown as they stand, codes are stored. */
@Injectable({ providedIn: 'root' })
export class BasicDataService {
  readonly countries = COUNTRIES;
  readonly divisions = DIVISIONS;
  readonly genders = GENDERS;

  readonly positions: readonly BasicOption[] = [
    { name: 'Center', code: 'cb' },
    { name: 'Goalkeeper', code: 'gk' },
    { name: 'Leftback', code: 'lb' },
    { name: 'Leftwing', code: 'lw' },
    { name: 'Lineplayer', code: 'lp' },
    { name: 'Rightback', code: 'rb' },
    { name: 'Rightwing', code: 'rw' },
  ];

  /**
   * Ignores its argument; the type-only import of CoreService loads nothing at run time.
   */
  initCore(_core: CoreService): void {}
}
