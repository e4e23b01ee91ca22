import { Directive, Input, type OnChanges } from '@angular/core';

/** The picture of a record. While there is none, or none that loads, as in a hall without network, the default one. */
@Directive({
  selector: 'img[appPicture]',
  host: { '[src]': 'source', '(error)': 'source = defaultPicture' },
})
export class PictureDirective implements OnChanges {
  @Input({ required: true }) appPicture?: string | null;
  @Input() defaultPicture = '/assets/avatar.svg';

  protected source = '';

  ngOnChanges(): void {
    this.source = this.appPicture || this.defaultPicture;
  }
}
