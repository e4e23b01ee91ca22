/*
 * Opens the profile page at its parent route's own address.
 */
import type { Routes } from '@angular/router';
import { ProfilePage } from './profile.page';

export const ProfilePageModule: Routes = [{ path: '', component: ProfilePage }];
