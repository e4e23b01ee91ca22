import { CommonModule } from '@angular/common';
import { NgModule } from '@angular/core';
import { FormsModule, ReactiveFormsModule } from '@angular/forms';
import { NgSelectModule } from '@ng-select/ng-select';
import { DateFormatPipe } from '../pipes/date.pipes';
import { SharedComponentsModule } from './shared-components.module';

/** Forms, selects and the shared widgets, for a page that uses most of them. */
@NgModule({
  imports: [DateFormatPipe],
  exports: [CommonModule, DateFormatPipe, FormsModule, NgSelectModule, ReactiveFormsModule, SharedComponentsModule],
})
export class SharedUiModule {}
