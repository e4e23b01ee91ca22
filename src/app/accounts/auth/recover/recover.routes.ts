import type { Routes } from '@angular/router';
import { RecoverPage } from './recover.page';

export const RecoverPageModule: Routes = [{ path: '', component: RecoverPage }];
