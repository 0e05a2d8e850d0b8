import { Component, input } from '@angular/core';
import { openExternal } from '@core/external';
import { device } from '@core/platform/abilities';
import { Words } from './disclosure';

/** A sentence with links in it. */
@Component({
  selector: 'kx-takaful-words',
  template: `
    @for (piece of words(); track $index) {
      @if (piece.address; as address) {
        <a [href]="address" (click)="$event.preventDefault(); navigate(address)">{{
          piece.text
        }}</a>
      } @else {
        <span>{{ piece.text }}</span>
      }
    }
  `,
})
export class TakafulWordsComponent {
  readonly words = input.required<readonly Words[]>();

  /** Many of them are PDF files, which Android's in-app browser can't show. */
  protected async navigate(address: string): Promise<void> {
    const { platform } = await device.data();
    openExternal(address, platform.toUpperCase() === 'ANDROID' ? '_system' : '_blank');
  }
}
