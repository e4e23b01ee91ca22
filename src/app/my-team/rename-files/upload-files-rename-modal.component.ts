/*
 * Builds a form with one required name for each given file and closes its popover with the files
 * on confirmation. The form decides only whether the names are valid; the names themselves are
 * written into the records by `updateName`.
 */
import { Component, inject, Input, type OnInit } from '@angular/core';
import { FormControl, FormRecord, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonButton, IonInput, PopoverController } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { arrowBackOutline } from 'ionicons/icons';
import type { Draft } from '../../api/model/draft';
import type { MyTeamFileDto } from '../../api/model/my-team.model';
import { IconButtonComponent } from '../../core/widgets/icon-button/icon-button.component';

// Registers the icon when the module loads, so that it can be drawn by its name.
addIcons({ arrowBackOutline });

/** Lets the user rename files before they go into a folder. The given records carry what is typed. */
@Component({
  selector: 'app-upload-files-rename-modal',
  imports: [IconButtonComponent, IonButton, IonInput, ReactiveFormsModule, TranslatePipe],
  templateUrl: './upload-files-rename-modal.component.html',
  styleUrl: './upload-files-rename-modal.component.scss',
})
export class UploadFilesRenameModalComponent implements OnInit {
  private readonly popoverCtrl = inject(PopoverController);

  @Input() files: Draft<MyTeamFileDto>[] = [];

  /**
   * Starts empty because the number of files is known only once the input is set.
   */
  protected readonly formGroup = new FormRecord<FormControl<string>>({});

  ngOnInit(): void {
    // The key comes from the position, since two files may share a name: two called 'a.pdf' get
    // `fileName0` and `fileName1`.
    this.files.forEach(({ name }, index) =>
      this.formGroup.addControl(
        `fileName${index}`,
        new FormControl(name, { nonNullable: true, validators: Validators.required }),
      ),
    );
  }

  protected updateName(index: number, name: string): void {
    // Changes the record in place, so `index` has to match the order of `files`.
    this.files[index].name = name;
  }

  protected onBackArrowClick(): void {
    this.onCancel();
  }

  protected onCancel(): void {
    void this.popoverCtrl.dismiss();
  }

  protected onConfirm(): void {
    // Returns the array it was given, with the names already in it, so nothing is copied from the
    // form.
    if (this.formGroup.valid) void this.popoverCtrl.dismiss({ files: this.files });
  }
}
