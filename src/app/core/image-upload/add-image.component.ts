import { HttpClient } from '@angular/common/http';
import {
  ChangeDetectorRef,
  Component,
  DestroyRef,
  type ElementRef,
  inject,
  type OnDestroy,
  ViewChild,
  ViewEncapsulation,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  IonButton,
  IonButtons,
  IonContent,
  IonHeader,
  IonIcon,
  IonTitle,
  IonToolbar,
  ModalController,
} from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import Compressor from 'compressorjs';
import Cropper from 'cropperjs';
import { addIcons } from 'ionicons';
import { checkmarkOutline, cloudUploadOutline } from 'ionicons/icons';
import { firstValueFrom } from 'rxjs';
import { environment } from '../../../environments/environment';
import { readAsDataAddress } from '../data-address';

/** What the image endpoint answers, with the address of the picture. */
export interface UploadedImage {
  filename: string;
  url: string;
}

const MAX_SIZE = 900;

addIcons({ checkmarkOutline, cloudUploadOutline });

/** Takes a picture of the device, crops it to a square and uploads it. A square one needs no tap. */
@Component({
  selector: 'page-addimagecomponent',
  imports: [IonButton, IonButtons, IonContent, IonHeader, IonIcon, IonTitle, IonToolbar, TranslatePipe],
  templateUrl: './add-image.component.html',
  styleUrl: './add-image.component.scss',
  encapsulation: ViewEncapsulation.None, // the crop control draws its own elements
  // Else the browser leaves the app for a picture that is dropped beside the field.
  host: { '(dragover)': '$event.preventDefault()', '(drop)': 'dropped($event)' },
})
export class AddImageComponent implements OnDestroy {
  private readonly http = inject(HttpClient);
  private readonly modalCtrl = inject(ModalController);
  private readonly changeDetector = inject(ChangeDetectorRef);
  private readonly destroyRef = inject(DestroyRef);

  @ViewChild('picture') private readonly picture?: ElementRef<HTMLImageElement>;

  /** The picture in sight, as a data address. */
  protected imgData = '';
  /** The cropped picture, ready to be sent. */
  protected blobData?: Blob;

  private conventionalFormat = false;
  private cropper?: Cropper;
  private isOpen = true;
  private isSending = false;

  ngOnDestroy(): void {
    this.isOpen = false;
    this.cropper?.destroy();
  }

  protected dropped(event: DragEvent): void {
    event.preventDefault();
    void this.handleUpload(event.dataTransfer?.files[0]);
  }

  protected manualUpload(input: HTMLInputElement): void {
    void this.handleUpload(input.files?.[0]);
  }

  /** Shows the file with the largest square at its top left marked. What is no picture is ignored. */
  protected async handleUpload(file?: File): Promise<void> {
    const picture = file && (await readPicture(file).catch(() => undefined));
    if (!picture || !this.isOpen || this.imgData) return;
    const { naturalWidth, naturalHeight } = picture;
    this.imgData = picture.src;
    this.changeDetector.detectChanges();
    this.attachCropper(Math.min(naturalWidth, naturalHeight));
    setTimeout(() => {
      this.conventionalFormat = naturalWidth === naturalHeight;
      if (this.conventionalFormat) void this.terminateCrop();
    }, 1_000);
  }

  protected async terminateCrop(): Promise<void> {
    if (!this.isOpen || !this.cropper) return;
    const canvas = this.cropper.getCroppedCanvas({ maxWidth: MAX_SIZE, maxHeight: MAX_SIZE, fillColor: '#fff' });
    this.cropper.destroy();
    this.cropper = undefined;
    if (!canvas) return;
    this.imgData = canvas.toDataURL('image/jpeg');
    this.blobData = (await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve))) ?? undefined;
    if (this.conventionalFormat) await this.saveImage();
  }

  /** After a failure the picture stays in sight, for another try. */
  protected async saveImage(): Promise<void> {
    if (!this.blobData || this.isSending) return;
    this.isSending = true;
    try {
      const image = await compress(this.blobData);
      if (this.isOpen) this.close([await this.upload(image)]);
    } catch {
      this.isSending = false;
    }
  }

  protected dismiss(): void {
    this.close();
  }

  private attachCropper(size: number): void {
    this.cropper = new Cropper(this.picture!.nativeElement, {
      aspectRatio: 1,
      viewMode: 2,
      dragMode: 'move',
      checkOrientation: false, // the browser turns photos by itself
      data: { x: 0, y: 0, width: size, height: size },
    });
  }

  private async upload(image: Blob): Promise<UploadedImage> {
    const body = new FormData();
    body.append('image', image, `${Date.now()}_image.jpg`);
    const request = this.http.post<{ filename: string }>(environment.imageApiPath, body);
    const answer = await firstValueFrom(request.pipe(takeUntilDestroyed(this.destroyRef)));
    return { ...answer, url: `${environment.imageApiPath}/${answer.filename}` };
  }

  /** Nothing that is still under way may close another dialog, or send a picture that the user has given up. */
  private close(uploadedImageItems?: UploadedImage[]): void {
    if (!this.isOpen) return;
    this.isOpen = false;
    void this.modalCtrl.dismiss(uploadedImageItems);
  }
}

async function readPicture(file: File): Promise<HTMLImageElement> {
  const picture = new Image();
  picture.src = await readAsDataAddress(file);
  await picture.decode();
  return picture;
}

/** A JPEG, also of a lossless picture, unless that is tiny. */
function compress(image: Blob): Promise<Blob> {
  return new Promise((success, error) => new Compressor(image, { quality: 0.6, convertSize: 100, success, error }));
}
