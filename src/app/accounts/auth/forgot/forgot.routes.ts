/*
 * Shows the page for requesting a reset at this area's root.
 */
import type { Routes } from '@angular/router';
import { ForgotPage } from './forgot.page';

export const ForgotPageModule: Routes = [{ path: '', component: ForgotPage }];
